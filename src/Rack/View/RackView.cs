namespace CoreRack;

/// <summary>
/// The board as the player sees and touches it. It stands beside the <see cref="CoreRack.Rack"/> on the same object, and it
/// is there without graphics, too: it knows when the player may move.
/// </summary>
public sealed partial class RackView : RackPart
{
    public enum GameplayStateEnum
    {
        None = 0,
        Pregame = 1,
        InGame = 2,
        GameOver = 3,
    }

    public const float kGameCameraZoomPeriod = 0.2f;

    private RackScrollManager? _rackScroll;
    private ILevelStage? _gameFlow;

    /// <summary>The grass over hidden cells goes. The HUD shows what was won.</summary>
    public event EventHandler<ResultDestroyGrassUIArgs>? DestroyGrassUI;

    public Rack Rack => rack;

    /// <summary>The level's start has been played; before, frames do nothing.</summary>
    public bool IsInitialized => Rack.IsOpened;

    public GameplayStateEnum GameplayState { get; private set; }

    /// <summary>Parent of all that is drawn; local positions below it are cells.</summary>
    public SceneObject _root { get; private set; } = null!;

    public SceneObject BackgroundObject { get; private set; } = null!;

    /// <summary>Parent of the pieces' visuals.</summary>
    public SceneObject FruitRootTransform { get; private set; } = null!;

    // What helps to show and play the board. Where nobody looks, or where the level has no use for it, there is none.

    public TileRenderer? TileRenderer { get; private set; }
    public CellShimmer? CellShimmer { get; private set; }
    public RackParticle? Particle { get; private set; }
    public FruitMan? FruitMan { get; private set; }
    public FruitEffects? FruitEffects { get; private set; }
    public Hints? Hints => Rack.Hints;
    public ISelectionHighlight? SelectionHighlight { get; private set; }
    public SelectionResult? _selectionResult { get; private set; }
    public SplitterManager? _splitterManager { get; private set; }
    public ViewPlumpers? _viewPlumpers => Rack.Plumpers;
    public RackTileManager? TileManager { get; private set; }
    public GhostHighlight? GhostHighlight { get; private set; }
    public DropArrows? DropArrows { get; private set; }
    public DynamicGravityMarkers? DynamicGravityMarkers { get; private set; }
    public Avatars? getAvatars { get; private set; }
    public PikkoPopupManager? PikkoPopupManager { get; private set; }

    /// <summary>Only where lessons may come.</summary>
    public RackMeshScrimEffect? RackScrimEffect { get; private set; }

    /// <summary>The picture behind the board; it names itself.</summary>
    public Game3DBackground? BackgroundPieces { get; set; }

    public MudTiles? MudTiles { get; private set; }
    public RackFeatureJitterbugs? Jitterbugs => Rack.RackDef.GetFeature<RackFeatureJitterbugs>();
    public ConveyorArrows? ConveyorArrows { get; private set; }
    public RackFeatureBoulders? BouldersFeature => Rack.RackDef.GetFeature<RackFeatureBoulders>();

    /// <summary>The level's scrolling, when the board is larger than what shows of it.</summary>
    public RackScrollManager? GetRackScroll() => _rackScroll;

    /// <summary>Those that stand with the rules that they show.</summary>
    public IReadOnlyList<RackPicture> Pictures => _pictures;

    public void OnDestroyGrassUI(ResultDestroyGrassUIArgs args) => DestroyGrassUI?.Invoke(this, args);
}
