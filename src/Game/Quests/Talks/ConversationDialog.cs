using System.Collections;
using static Stage.Ui;

/// <summary>
/// Neighbours talk over the room: up to four stand at its edges, one at a time speaks. A tap finishes the line, the next one goes on. What happens
/// is written in a <see cref="ProtoConversation"/>.
/// </summary>
public partial class ConversationDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const float ComeSeconds = .3f;
    private const float BubbleWidth = 500;
    private const float BubbleHeight = 186;
    private const float Wide = 1200;
    private const string GoesOn = "paw";
    private const string Ends = "check-on";

    private static readonly Color _dark = new(.18f, .165f, .337f, .5f);

    private readonly List<ConversationDialogAvatarViewModel> _avatars = []; // a, b, c, d
    private ConversationLabel _label = null!;
    private SceneObject _bubble = null!;
    private Label _name = null!;
    private Label _otherName = null!;
    private PictureWidget _tail = null!;
    private PictureWidget _background = null!;
    private FlatWidget _shade = null!;
    private HitArea _touched = null!;
    private Vector2 _window;
    private SceneObject _skipGroup = null!;
    private SceneObject _goOnGroup = null!;
    private PictureWidget _goOnSign = null!;
    private ProtoConversation? _conversation;

    public static void OpenExample() => DoModal<ConversationDialog>(JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>("talk-rug"));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        _conversation = setupArgs.ElementAtOrDefault(0) as ProtoConversation;
        if (_conversation?.actions == null) Close();
    }

    public Element Layout() => new Element("Scene").Loose().Do(scene =>
    {
        var frame = Object.Get<JXDialog>()!;
        (frame.inputBlockerMode, frame.OpenTransitionStyle, frame.CloseTransitionStyle) =
            (EInputBlockerMode.None, UITransitionStyle.Slide, UITransitionStyle.Slide);
        (frame.overrideDefaultOpenTransitionSettings, frame.openDuration) = (true, 0); // it grows dark by itself
        scene.Add<HitArea>(area => _touched = area);
        scene.Add<UiEvents>(events => events.Clicked += OnClick);
        scene.AddChild("Background").Add<PictureWidget>(picture => _background = picture).Object.IsActive = false;
        scene.AddChild("Dark").Add<FlatWidget>(dark => (_shade = dark).Color = _dark.WithAlpha(0)).FadeTo(_dark.A, ComeSeconds);
        FillWindow();
        _avatars.AddRange(
            [Stand(scene, "a", 0, 236, false), Stand(scene, "b", 1, -254, true), Stand(scene, "c", 1, -500, true), Stand(scene, "d", 0, 470, false)]);
        var front = scene.AddChild("Front", static front => front.Add<Panel>()); // before whoever comes later
        _bubble = front.AddChild("Bubble", bubble =>
        {
            bubble.Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (new(.5f, 0), BubbleOffset));
            bubble.Add<PictureWidget>(static paper => (paper.PictureName, paper.Width, paper.Height) = ("speech", BubbleWidth, BubbleHeight));
            _tail = bubble.AddChild("Tail").Add<PictureWidget>(static tail => (tail.PictureName, tail.Width, tail.Height) = ("speech-tail", 34, 28));
            bubble.AddChild("Text", text => text.Add<Label>(label =>
            {
                (label.Style, label.Alignment) = (TextStyle.Lead with { Color = TextStyle.Ink }, TextLayout.Alignment.Left);
                (label.Width, label.Height) = (BubbleWidth - 68, BubbleHeight - 50);
            })).Add<ConversationLabel>(label => _label = label);
            var names = Row(4,
                Frame("tape-teal", 26, 5, Text("", TextStyle.Figure)).With<Label>(label => _name = label),
                Frame("pill", 14, 3, Text("", TextStyle.Note)).With<Label>(label => _otherName = label))
                .Shape(static box => box.Pivot = Pivot.Left).Build(bubble);
            (names.LocalPosition, names.LocalAngles) = (new(-BubbleWidth / 2 + 24, BubbleHeight / 2 + 6, 0), new(0, 0, 2));
        });
        _goOnGroup = Frame("pill", 18, 5, Row(8,
            Text(Say("Lesson_GoOn"), TextStyle.Note with { Color = TextStyle.Ink }),
            Icon(GoesOn, 34).With<PictureWidget>(sign => _goOnSign = sign))).Build(front);
        _goOnGroup.Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (new(.5f, 0), new(0, 52)));
        _skipGroup = Button("white", Say("Lesson_Skip"), 110).Named("Skip").OnClick(Skip).Shape(static box => box.Pivot = Pivot.TopRight).Build(front);
        _skipGroup.Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (Vector2.One, new(-28, -30)));
    });

    /// <summary>Its own end, also when somebody else closes the dialog.</summary>
    public override void OnClose()
    {
        base.OnClose();
        HUDTween.RaiseReset(HUDTweenType.disperse);
        if (_conversation == null) return;
        RoomGestureHandler.Instance.OrNull()?.RestAfterTalk();
        if (_closing) TalksToCome.Remove(_conversation); // or it was cut off, and comes again
        GameNotifications.RaiseConvoClosed(_conversation.id!);
    }

    public virtual void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        Skip();
    }

    protected override void OnFirstRun()
    {
        if (_conversation?.actions == null) return;
        HUDTween.RaiseTween(HUDTweenType.disperse);
        StatManager.TrackMilestone("conversation_start", _conversation.id!);
        _bubble.IsActive = _goOnGroup.IsActive = _skipGroup.IsActive = false;
        StartRoutine(Play(_conversation));
    }

    protected override void OnFrame()
    {
        if (_window != UiRoot.ScreenSize) FollowWindow();
        if (UiKeys.GoOn && !Get<JXDialog>()!.HasJustCome) OnClick();
    }

    /// <summary>In a narrow window, over their heads.</summary>
    private static Vector2 BubbleOffset => new(-50, UiRoot.ScreenSize.X < Wide ? 565 : 490);

    /// <summary>It has changed its shape while somebody speaks.</summary>
    private void FollowWindow()
    {
        FillWindow();
        var corner = _bubble.Get<ScreenCorner>()!;
        corner.Offset = BubbleOffset;
        corner.Place();
        if (_avatars.Find(static avatar => avatar.HasFocus) is { } speaker) PointAt(speaker);
    }

    private void FillWindow()
    {
        _window = UiRoot.ScreenSize;
        _touched.Size = new(_window, 0);
        (_shade.Width, _shade.Height) = (_window.X, _window.Y);
        (_background.Width, _background.Height) = (_window.X, _window.Y);
    }

    private static ConversationDialogAvatarViewModel Stand(SceneObject scene, string slot, float edge, float inwards, bool facesLeft)
    {
        var place = scene.AddChild("Avatar " + slot);
        place.Add<ScreenCorner>(corner => (corner.Corner, corner.Offset) = (new(edge, 0), new(inwards, 0)));
        return place.Add<ConversationDialogAvatarViewModel>(avatar => avatar.FacesLeft = facesLeft);
    }

    private void Close() => Object.Get<JXDialog>()!.CloseDialog(false, true);
}
