using System.Collections;
using static Stage.Ui;

/// <summary>The face of the friend who has lent a piece, for a moment above it.</summary>
[TemplateBook]
public sealed class NeighborBoost : Component
{
    private const string Path = "UITemplateFolder/NeighborBoost";
    private const float Duration = 1.3f;
    private const float FaceSize = 74;

    private RackPiece? _piece;

    public static void Register() => Templates.Add(Path, static root => root.Add<NeighborBoost>());

    public static void Setup(RackPiece piece, NeighborBoostManager.BoostInfo boost)
    {
        if (JXUIManager.Instance.OrNull()?.CreateUIElement<NeighborBoost>(Templates.Find(Path)) is { } picture) picture.Init(piece, boost);
    }

    public void Init(RackPiece piece, NeighborBoostManager.BoostInfo boost)
    {
        _piece = piece;
        Column(0, NeighborBoostCell.Layout(boost.friend, boost.super, FaceSize),
            Text(boost.friend.FirstName ?? "", TextStyle.Plate).AsWritten().Named("Name")).Build(Object);
        StartRoutine(Show());
    }

    protected override void OnLateFrame()
    {
        if (_piece is { WasTriggered: false } piece && piece.fruit.OrNull() is { } fruit)
            Object.Position = CameraHelper.AvatarSpaceToUISpace(fruit.Object.Position);
    }

    private IEnumerator Show()
    {
        OnLateFrame();
        if (_piece is { WasTriggered: false } piece)
        {
            JXEngineNotifications.RaiseAudio("NeighborBoostReveal");
            piece._rack.OrNull()?.RackView.OrNull()?.Particle.OrNull()?.Explode(piece.Position);
        }

        yield return Wait.Seconds(Duration);
        Object.Destroy();
    }
}
