using static Stage.Ui;

/// <summary>
/// For us, and never opened by the game: a talk is tried out while it is shown. One goes from line to line, lets somebody else stand at a place or do something
/// else there, and takes what stands on the stage along in the clipboard, as content/data/talks.txt wants it written.
/// </summary>
public sealed class ConversationDialogCharacterEditor : Component
{
    /// <summary>As they stand from left to right: a, d, c, b.</summary>
    private static int[] _places = [0, 3, 2, 1];

    private static string[] _moves = ["idle", "talk", "wave", "cheer"];

    private readonly Label[] _characters = new Label[4];
    private readonly Label[] _states = new Label[4];
    private ConversationDialog _talk = null!;

    private static List<string> Characters => [.. JXProtoDatabase.GetDataByType<ProtoConversationCharacter>(true)?.Keys ?? Enumerable.Empty<string>()];

    public static bool Open(ConversationDialog talk)
    {
        var window = Frame("panel-large", 20, 14, Column(8,
            Row(
                10, Button("white", "Prev", 110).Named("Prev"), Button("white", "Next", 110).Named("Next"),
                Button("white", "Copy", 110).Named("Copy"), Button("white", "Exit", 110).Named("Exit")),
            Row(10,
                [.. _places.Select(static place =>
                    Column(
                        4, Text($"Slot {"ABCD"[place]}", TextStyle.Note), Button("white", "", 150).Named($"Character{place}"),
                        Button("white", "", 150).Named($"State{place}")))])))
            .Add<Panel>(static panel => panel.Depth = 9).Add<HitArea>().Build(talk.Object);
        window.Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (new(.5f, 0), new(0, 118)));
        window.Add<ConversationDialogCharacterEditor>(editor => editor._talk = talk);
        return true;
    }

    /// <summary>What would bring the stage to what it shows now.</summary>
    public string Write() => string.Join('\n', from place in _places
                                               let avatar = _talk.Avatars[place]
                                               where avatar.CurrentCharacter != null
                                               select $"    Enter | {avatar.CurrentCharacter} | {"abcd"[place]} | {avatar.State}");

    protected override void OnFirstRun()
    {
        On("Prev", () => Step(-1));
        On("Next", () => Step(1));
        On("Copy", () => Clipboard.Text = Write());
        On("Exit", Object.Destroy);
        foreach (var place in _places)
        {
            _characters[place] = On($"Character{place}", () => ChangeCharacter(place));
            _states[place] = On($"State{place}", () => ChangeState(_talk.Avatars[place]));
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var place in _places)
            (_characters[place].Text, _states[place].Text) = (_talk.Avatars[place].CurrentCharacter ?? "-", _talk.Avatars[place].State);
    }

    private Label On(string name, Action press)
    {
        var button = Object.Find(name)!.GetBelow<Button>(true)!;
        button.Clicked += press;
        return button.Object.GetBelow<Label>(true)!;
    }

    /// <summary>From line to line; what happens between two of them happens on the way.</summary>
    private void Step(int way)
    {
        var actions = _talk.Conversation!.actions!;
        for (var i = _talk.CurrentAction + way; i >= 0 && i < actions.Length; i += way)
        {
            if (actions[i].actionType != ConversationActionType.Talk) continue;
            _talk.GotoTalk(i);
            return;
        }
    }

    /// <summary>The next one in the order of the data, and after the last one nobody.</summary>
    private void ChangeCharacter(int place)
    {
        var avatar = _talk.Avatars[place];
        var next = Characters.IndexOf(avatar.CurrentCharacter ?? "") + 1;
        avatar.ResetAvatar();
        if (next < Characters.Count) avatar.EnterStage(Characters[next], null, null, false);
    }

    private static void ChangeState(ConversationDialogAvatarViewModel avatar) =>
        avatar.ChangeCharacterState(_moves[(Array.IndexOf(_moves, avatar.State) + 1) % _moves.Length]);
}
