using static Stage.Ui;

/// <summary>A friend beside a level's sheet, and what he can do about it.</summary>
public sealed class LevelHelpWidget : Component
{
    private const float FaceSize = 64;

    private FacePictureUpdater _face = null!;
    private Label _help = null!;
    private Friend? _friend;

    /// <summary>The sheet in which he stands; the words go by its name.</summary>
    public enum EDialogType
    {
        PreLevelDialog = 0,
        PostLevelWinDialog = 1,
        PauseDialog = 2,
    }

    public static Element Layout()
    {
        var widget = new LevelHelpWidget();
        return Frame("speech", 18, 12,
            Row(12,
                FacePictureUpdater.Layout(FaceSize).With<FacePictureUpdater>(face => widget._face = face),
                Text("", TextStyle.Note).With<Label>(help => widget._help = help).Sized(230)))
            .Do(built => built.Add(widget));
    }

    public Friend? GetFriend() => _friend;

    /// <summary>False when there is nobody.</summary>
    public bool SetFriend(Friend? friend, EDialogType type)
    {
        _friend = friend;
        Object.IsActive = friend != null;
        if (friend == null) return false;
        _face.Show(friend);
        Dictionary<string, object?> words = new() { ["friend"] = friend.ContextSensitiveName };
        if (GameSession.Rack.OrNull()?.RackDef.Level?.name is { } level) words["level"] = level;
        _help.Text = QLoc.T("Dialogs", $"LevelHelpWidget_{type}_Help", words);
        return true;
    }
}
