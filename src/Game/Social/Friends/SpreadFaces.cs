using static Stage.Ui;

/// <summary>All who are at one place, with their names, spread out above their stack. Whatever else is clicked next, they fold again.</summary>
public sealed class SpreadFaces : Component
{
    public const float Width = 84;
    public const float Height = 96;

    private const int AboveDialogs = 8000;
    private const int InView = 12;
    private const int InARow = 4;
    private const float FaceSize = 62;
    private const float Edge = 16;
    private const float Lift = 26;
    private const float UnfoldSeconds = .2f;

    /// <summary>The stack may bounce a little; when it moves on, the player is looking elsewhere.</summary>
    private const float Slack = 40;

    private SceneObject _stack = null!;
    private Vector3 _place;
    private bool _isExpanded;

    /// <param name="describe">What stands on a face.</param>
    public static void Open(SceneObject stack, IReadOnlyList<Friend> friends, Action<Friend> onClick, Func<Friend, string>? describe = null)
    {
        if (JXUIManager.Instance.OrNull() is not { } screens) return;
        var place = screens.Object.ToLocal(stack.Position);
        var sheet = new Vector2(Math.Min(InARow, friends.Count) * Width, (Math.Min(InView, friends.Count) + InARow - 1) / InARow * Height);
        var size = sheet + new Vector2(2 * Edge);
        var room = (UiRoot.ScreenSize - size) / 2;
        var above = place.Y + Lift + size.Y / 2;
        Templates.Build("SpreadFaces", root =>
        {
            root.LocalPosition = new(Math.Clamp(place.X, -room.X, room.X), above <= room.Y ? above : place.Y - Lift - size.Y / 2, 0);
            root.Add<Panel>(static panel => panel.Depth = AboveDialogs);
            root.Add<SpreadFaces>(faces => (faces._stack, faces._place) = (stack, stack.Position));
            var faces = Grid(Math.Min(InARow, friends.Count), 0, [.. friends.Select(friend => Face(friend, FaceSize, onClick, describe))]);
            Frame("speech", Edge, Edge, friends.Count > InView ? ScrollQuietly(sheet.X, sheet.Y + Edge, faces) : faces).Add<HitArea>().Build(root);
        }, screens.Object);
    }

    protected override void OnFirstRun()
    {
        Object.LocalScale = new(.6f);
        Object.ScaleTo(1, UnfoldSeconds).With(Ease.OutBack);
    }

    /// <summary>The click that has spread them is still heard in the first frame.</summary>
    protected override void OnFrame()
    {
        var folds = !_stack.Exists() || !_stack.IsActiveInScene || Vector3.Distance(_stack.Position, _place) > Slack || Input.Fingers.Any(IsElsewhere);
        if (_isExpanded && folds) Object.Destroy();
        _isExpanded = true;
    }

    private bool IsElsewhere(Finger finger) => finger.WasReleased && UiPointer.ObjectAt(finger.Position / Screen.Size)?.IsBelow(Object) != true;

    /// <summary>Somebody with his name; a click leads to more about him.</summary>
    public static Element Face(Friend friend, float size, Action<Friend> onClick, Func<Friend, string>? describe = null)
    {
        var face = Icon(JXSocialPictureCache.Find(friend.Picture), size);
        if (describe != null) face = face.Over(.5f, .94f, Chip("white", describe(friend), "", 24));
        return Column(9, face,
            Text(friend.isSelf ? PlayerNames.Own : friend.ContextSensitiveName, TextStyle.Note)
                .AsWritten()
                .With<Label>(static name => name.MaxLines = 1)
                .Sized(Width - 6, 20))
            .Sized(Width, Height).AsButton().Named("Face").With<Button>(button => button.Clicked += () =>
            {
                button.Object.GetAbove<SpreadFaces>().OrNull()?.Object.Destroy();
                onClick(friend);
            });
    }
}
