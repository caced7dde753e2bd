using System.Collections;
using System.Globalization;

/// <summary>Plays recorded inputs again, one a step, each when the board can take it.</summary>
public static class RackInputReplay
{
    private const float FastTime = 10;
    private const float PauseBeforeTurn = 1;

    /// <summary>Anything in the text that can't be understood ends it.</summary>
    public static IEnumerator PlayMoves(string recording, bool fastTime)
    {
        if (fastTime) StageClock.Scale = FastTime;
        try
        {
            foreach (var item in recording.Split('|'))
            {
                var words = item.Split(' ');
                if (words[0] is "A" or "T" or "C" or "SM")
                {
                    if (RackInputLog.Instance.OrNull() is not { } log) yield break;
                    var ready = log.StartRoutine(WaitForRackReadyToMove());
                    while (!ready.IsDone) yield return null;
                }

                var board = GameSession.Rack;
                var loads = Play(words);
                yield return null;
                while (loads && GameSession.Rack == board) yield return null; // what follows is for the new board
            }

            while (GameSession.Rack.Exists() && GameSession.Rack.RackIsBusy(0)) yield return null;
        }
        finally
        {
            if (fastTime) StageClock.Scale = 1;
        }
    }

    public static IEnumerator WaitForRackReadyToMove()
    {
        // Who played it first saw the board at rest before the next move, too.
        while (!GameSession.Rack.Exists() || !GameSession.Rack.IsInitialized || !GameSession.Rack.GamePlayable || GameSession.Rack.RackIsBusy(0))
            yield return null;
        var rack = GameSession.Rack;
        if (rack.IsInVersusLevel)
        {
            yield return Wait.Seconds(PauseBeforeTurn);
            while (rack.Tiles.CurrTurn != RackTile.Owner.Yours) yield return null;
        }

        GameHardwareManager.Instance.OrNull()?.DismissUI();
    }

    /// <summary>Begins a level by its name; false for an unknown one, which begins nothing.</summary>
    public static bool LoadLevel(string levelName, int seed, float fixedDeltaTime)
    {
        if (DevLoadingManager.GetLevelFromName(levelName) is not { } level || TransitionManager.Instance.OrNull() is not { } transitions) return false;
        transitions.LevelLoadParameters.SetLevel(level, -1);
        transitions.LevelLoadParameters._hintActualSeed = seed;
        MapRegionManager.Instance.OrNull()?.Object.Destroy();
        transitions.LoadLevels = true;
        transitions.CurrentRegionIndex = level.Region is { } region ? DevLoadingManager.GetRegionIndex(region, false) : -1;
        transitions.TransitionToGame();
        if (fixedDeltaTime > 0) StageClock.FixedDelta = fixedDeltaTime;
        return true;
    }

    /// <summary>True when another board is on its way.</summary>
    private static bool Play(string[] words)
    {
        switch (words[0])
        {
            case "A": GameSession.Rack!.InputAccept(); break;
            case "CC": GameNotifications.RaiseOnFruitSelected(words[1]); break;
            case "C": GameSession.Rack!.InputCancel(); break;
            case "T":
                var cell = words[1].Split(',');
                GameSession.RackView.OrNull()?.TouchPositions.Clear();
                GameSession.Rack!.InputTouch(ReadInt(cell[0]), ReadInt(cell[1]));
                break;
            case "SM": GameSession.Rack!.InputSetModeExternal(Enum.Parse<RackEnums.InputMode>(words[1])); break;
            case "Seed": TransitionManager.Instance!.LevelLoadParameters._hintActualSeed = ReadInt(words[1]); break;
            case "Load":
                var step = words.Length > 3 && float.TryParse(words[3], CultureInfo.InvariantCulture, out var given) ? given : 0;
                return LoadLevel(words[1], ReadInt(words[2]), step);
        }

        return false;
    }

    private static int ReadInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
