// What the board's view is made of and isn't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public class RackScrollManager(RackDef rackDef)
{
    public RackDef RackDef => rackDef;
    public bool IsScrollingEnabled => false;
    public bool IsScrolling => false;
    public bool ScrollPreviewEnabled => false;
    public void GetScrollingRules(RackScript script) { }
}

public struct ScrollingBounds;

public enum IntroType
{
    None = 0,
    Dunmere = 1,
    Up = 2,
    Right = 3,
    Down = 4,
    Left = 5,
    Spare1 = 6,
    Spare2 = 7,
}

public enum OutroType
{
    None = 0,
    Dunmere = 1,
    Up = 2,
    Right = 3,
    Down = 4,
    Left = 5,
    Spare1 = 6,
    Spare2 = 7,
    FallDown = 8,
}

public class RackTransitionIntro(float rackWidth, float rackHeight)
{
    public const float kDefaultMinDelay = 1.25f;

    public Vector2 Size => new(rackWidth, rackHeight);
    public IntroType Type { get; set; }
    public int LoopCount { get; set; }
    public float Delay { get; set; } = kDefaultMinDelay;
    public float FlightDuration { get; set; } = 1.25f;
}

public class RackTransitionOutro
{
    public OutroType Type { get; set; }
    public int LoopCount { get; set; }
    public float Delay { get; set; }
    public float FlightDuration { get; set; }
}

public class RackParticle : RackBehaviour;

public class FruitMan : RackBehaviour;

public interface ISelectionHighlight;

public class FruitEffects : RackBehaviour;

public class SplitterManager : RackBehaviour;

public class ViewPlumpers : RackBehaviour;

public class RackTileManager : RackBehaviour
{
    public RackTile.Owner CurrTurn { get; set; } = RackTile.Owner.Yours;
}

public class RackCurtainManager : RackBehaviour;
