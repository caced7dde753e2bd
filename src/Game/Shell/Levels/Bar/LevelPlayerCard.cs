using static Stage.Ui;

/// <summary>The player himself on a way that moves: his face goes along with the place where he stands. Outside the circle he has none yet.</summary>
public sealed class LevelPlayerCard : Component
{
    private const float SecondsBetweenLooks = 1;

    public FacePictureUpdater facePictureUpdater = null!;

    /// <summary>Its first clip is a jump.</summary>
    public ClipPlayer? animationComponent;

    private bool _isFbConnectLastFrame;
    private SceneObject? _followNode;
    private Vector3 _nodeOffset;

    public static Element Layout(float size) => FacePictureUpdater.Layout(size).Add<LevelPlayerCard>(static card =>
    {
        card.facePictureUpdater = card.Object.GetBelow<FacePictureUpdater>(true)!;
        card.animationComponent = card.Object.Add<ClipPlayer>(static player =>
            player.Clips.Add(new Clip("Jump", .5f).Between(Ease.OutQuad).Scale("", (0, 1), (.1f, .85f), (.3f, 1.2f), (.5f, 1))));
    });

    public void SetFollowNode(SceneObject? inNode, Vector3 offset) => (_followNode, _nodeOffset) = (inNode, offset);

    public SceneObject? GetFollowNode() => _followNode;

    public void StartJumpAnimation()
    {
        if (animationComponent.Exists()) animationComponent.Play(animationComponent.Clips[0].Name);
    }

    /// <summary>He may join the circle, or leave it, while he stands there.</summary>
    public void UpdateConnectionStatus()
    {
        if (_isFbConnectLastFrame == SocialManager.IsFacebookAuthenticated) return;
        _isFbConnectLastFrame = !_isFbConnectLastFrame;
        ShowFace();
    }

    protected override void OnFirstRun()
    {
        _isFbConnectLastFrame = SocialManager.IsFacebookAuthenticated;
        ShowFace();
        CallEvery(SecondsBetweenLooks, SecondsBetweenLooks, UpdateConnectionStatus);
    }

    protected override void OnLateFrame()
    {
        if (!_followNode.Exists()) return;
        Object.Position = _followNode.Position;
        Object.LocalPosition += _nodeOffset;
    }

    private void ShowFace()
    {
        var player = BlobSummaryManager.GetActivePlayer();
        facePictureUpdater.SetFacePictureUrl(_isFbConnectLastFrame ? player?.Picture : null);
        Object.GetBelow<StickerPictureUpdater>(true)?.SetStickerPicture(player?.StickerPicture);
    }
}
