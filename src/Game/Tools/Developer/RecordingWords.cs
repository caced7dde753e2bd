/*
 * Registers two console commands, one that records a game as JSON and one that plays the kept
 * games again and compares them. Recording is spread over several calls of "record": the first may
 * only set up the simulator's object and restart the board, the next starts the recording, and the
 * last writes the file once the board is at rest. The rack remembered in a static field tells
 * these steps apart. Rechecking hands the files to the tester and logs a result whenever it asks
 * for a repaint.
 */
using System.Collections;
using System.Globalization;
using MessageTypes = JXDebugConsole.MessageTypes;

/// <summary>Keeps games, to find out after a change of the rules whether they still go the same way. They lie in the player's folder.</summary>
public static class RecordingWords
{
    /// <summary>
    /// The board whose recording is under way, or null. Another board doesn't match it, so "record"
    /// then begins anew instead of ending.
    /// </summary>
    private static Rack? _recorded;
    /// <summary>
    /// Kept so that the next recheck can take this very handler off, since each run makes a new one
    /// around its own list of files.
    /// </summary>
    private static Action? _report;

    private static string Folder => UserFolder.At("LevelTests") ?? throw new InvalidOperationException("nothing is kept in this game");

    public static void Teach()
    {
        JXDebugConsole.RegisterCommand("record", static _ => Record(), "before the first move and after the last: keeps a game");
        JXDebugConsole.RegisterCommand("recheck", static _ => Recheck(), "plays all that were kept, and says what is different");
    }

    /// <summary>Inputs are written down as long as the simulator's object is there. False when it has come only now.</summary>
    private static bool IsReady()
    {
        if (World.Find(TesselSimulator.ObjectName) != null) return true;
        Scenes.Keep(new SceneObject(TesselSimulator.ObjectName));
        return false;
    }

    private static void Record()
    {
        var rack = GameSession.Rack.OrNull() ?? throw new InvalidOperationException("there is no board");
        if (!IsReady())
        {
            DevLoadingManager.Instance.OrNull()?.DevRestartCurrentlLevel(false);
            Say("The board begins anew, and now its moves are written down. Then \"record\" once more.");
            return;
        }

        var tester = RackLevelTester.Instance!;
        if (_recorded != rack)
        {
            if (rack.MoveCount > 0) throw new InvalidOperationException("a recording begins before the first move");
            tester.EndRecording();
            tester.StartRecording();
            _recorded = rack;
            Say("Play now. \"record\" keeps it.");
            return;
        }

        // Cleared before the file is written, so a further "record" counts as a beginning and
        // can't end the same game twice.
        _recorded = null;
        Directory.CreateDirectory(Folder);
        var file = Path.Combine(Folder, string.Create(CultureInfo.InvariantCulture, $"{GameSession.GetLevelNameHint()}_{DateTime.Now:yyMMdd_HHmmss}.json"));
        tester.StartRoutine(Keep(rack, tester, file));
    }

    /// <summary>The last move is compared, too, so its turn must be over.</summary>
    private static IEnumerator Keep(Rack rack, RackLevelTester tester, string file)
    {
        while (rack.Exists() && rack.RackIsBusy(0)) yield return null;
        tester.EndRecording();
        RackLevelTester.SaveToJson(tester.GetRecording(), file);
        Say(file);
    }

    private static void Recheck()
    {
        var files = Directory.Exists(Folder)
            ? Directory.GetFiles(Folder, "*.json")
                .Order(StringComparer.Ordinal)
                .Select(static path => new TestFile { selected = true, filename = path, displayName = Path.GetFileNameWithoutExtension(path) })
                .ToList()
            : [];
        if (files.Count == 0) throw new InvalidOperationException("nothing was recorded yet");
        // The answer doesn't matter here: only the object has to be there, and no board need be
        // restarted for it.
        IsReady();
        var tester = RackLevelTester.Instance!;
        tester.WantRepaint -= _report;
        tester.WantRepaint += _report = Report;
        tester.LoadFileList(files);

        void Report()
        {
            // The last one marked as tested is taken for the one just finished, which rests on the
            // tester going through the list in order.
            var file = files.Last(static file => file.tested);
            JXDebugConsole.Log(
                $"{file.displayName}: {(file.passed ? "as before" : tester.Difference)}", file.passed ? MessageTypes.System : MessageTypes.Error);
        }
    }

    private static void Say(string text) => JXDebugConsole.Log(text, MessageTypes.System);
}
