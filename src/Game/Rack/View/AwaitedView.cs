// What the board's view is made of and isn't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public class RackScrollManager(RackDef rackDef)
{
    public RackDef RackDef => rackDef;
    public bool IsScrollingEnabled => false;
    public bool IsScrolling => false;
    public bool ScrollVertical => true;
    public float GameBoardXoffsetCurrent => 0;
    public float GameBoardYoffsetCurrent => 0;
    public void UpdateBackgroundTiles(bool force) { }
    public bool ScrollPreviewEnabled => false;
    public void GetScrollingRules(RackScript script) { }
    public int RackVisibleTopRowIndex => 8;
    public int RackVisibleBottomRowIndex => 0;
    public int RackVisibleLeftColumnIndex => 0;
    public int RackVisibleRightColumnIndex => 8;

    public void Initialize(RackView view, Rack rack, bool skipScrolling) { }
    public enum ScrollingDirection
    {
        Down = 0,
        Up = 1,
        Left = 2,
        Right = 3,
    }

    public ScrollingDirection GetScrollDirection() => ScrollingDirection.Down;
    public bool NeedsToScroll() => false;
    public bool WillCoordBeVisible(Vector2 coord) => true;
    public bool RowIsOnScreen(int row) => true;
    public bool ColumnIsOnScreen(int column) => true;
    public System.Collections.IEnumerator StartScrollingPreview() => throw new NotImplementedException();
    public System.Collections.IEnumerator ScrollTheRack() => throw new NotImplementedException();
    public void OnGameBoardScrollComplete() { }
    public void Unload() { }
}

public struct ScrollingBounds
{
    public void Add(Vector2 coord) { }
}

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

public interface ISelectionHighlight
{
    void NewSelectedCoord(Vector2 coord);

    void RemoveLastSelectedCoord(float dieTime);
}

public class Avatars : RackBehaviour
{
    public enum AvatarState
    {
        Idle = 0,
        Feed = 1,
        Lose = 2,
        Excited = 3,
        MinorWin = 4,
        MajorWin = 5,
        Spray = 6,
    }

    public void GotoState(string handle, AvatarState state, float duration) => throw new NotImplementedException();
    public void ResetExcited() { }
}

public class RackElectricPostPower : Component
{
    public bool PowerOn { get; set; }
}

public class SugarSprite : Component
{
    public Picture? Picture;
}

public class ViewPlumpers : RackBehaviour
{
    public void AddPlumper(Fruit fruit, bool fire) { }
}

public class RackTileManager : RackBehaviour
{
    public RackTile.Owner CurrTurn { get; set; } = RackTile.Owner.Yours;

    public bool UserPowerupCreated { get; set; }
    public bool BonusTurnActive { get; set; }
    public void ShowTile(RackTile tile) => throw new NotImplementedException();
    public void AddTileToPath(RackTile tile, RackCell cell) => throw new NotImplementedException();

    public List<Vector2> GetPathTileCoordsList() => [];

    public List<RackCell> GetPathTileList() => [];
}

public class RackCurtainManager : RackBehaviour
{
    public void Init(RackDef rackDef) { }
}

public class ImpactTextManager
{
    public static ImpactTextManager? Instance => null;

    public bool IsEnabled => false;

    public void PlayMessage(string textKey, Vector2 offset, float fontSize) => throw new NotImplementedException();
}

public class Game3DBackground : RackBehaviour
{
    public void Initialize(Camera? camera) { }
}

public static class RackTransitions
{
    public static bool IsTransitionActive { get; set; }
}
