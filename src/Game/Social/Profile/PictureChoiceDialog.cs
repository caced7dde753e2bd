using static Stage.Ui;

/// <summary>How others see the player: an animal, and a sticker on it.</summary>
public sealed class PictureChoiceDialog(Friend player) : ModalDialog, IHasLayout
{
    private const int Columns = 6;

    private readonly List<Action> _shown = [];
    private string _picture = player.Picture;
    private string? _sticker = player.StickerPicture;
    private FacePictureUpdater _face = null!;

    public static PictureChoiceDialog Example => new(new Friend { Picture = "avatar:4", StickerPicture = "sticker-teapot" });

    public Element Layout()
    {
        var preview = Column(
            16, Frame("row", 22, 18, FacePictureUpdater.Layout(170).With<FacePictureUpdater>(face => _face = face)).Over(.5f, 0, Icon("tape-teal", 26), 0, 2),
            Text(Say("Picture_Body"), TextStyle.Lead).Sized(230, 70));
        var faces = Enumerable.Range(0, JXSocialPictureCache.Count).Select(JXSocialPictureCache.Address)
            .Select(address => Offer(JXSocialPictureCache.Find(address), () => _picture == address, () => _picture = address));
        var stickers = StickerFeatureManager.AllOfPlayer.Select(sticker =>
            Offer(sticker, () => _sticker == sticker, () => _sticker = _sticker == sticker ? null : sticker));
        var choice = Column(12, Grid(Columns, 8, [.. faces]), Divider(460), Grid(Columns, 8, [.. stickers]));
        return Dialog("teal", Say("Picture_Title"),
            Column(16, Space(0, 12), Row(44, preview, choice), Button("green", Say("Picture_Keep"), 240, 68).Named("Keep").OnEnter().OnClick(Keep)),
            980).CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        PlayerProfileManager.Count("select_profile_picture_dialog", "view", player);
        ShowChoice();
    }

    private Element Offer(string picture, Func<bool> isChosen, Action choose)
    {
        SceneObject tick = null!;
        Button button = null!;
        _shown.Add(() =>
        {
            tick.IsActive = isChosen();
            button.Pictures = tick.IsActive ? "square-amber" : "square-white";
        });
        return Press("square-white", Icon(picture, 54), 76).Named(picture).With<Button>(made => button = made).OnClick(() =>
        {
            choose();
            ShowChoice();
        }).Over(.88f, .86f, Stack(Icon("round-green", 30), Mark("tick", 15, TextStyle.Cream)).Do(made => tick = made));
    }

    private void ShowChoice()
    {
        foreach (var show in _shown) show();
        _face.SetFacePictureUrl(_picture);
        _face.Object.GetBelow<StickerPictureUpdater>(true)!.SetStickerPicture(_sticker);
    }

    private void Keep()
    {
        SocialManager.ChoosePicture(_picture, _sticker);
        Dialogs.Close(this);
    }
}
