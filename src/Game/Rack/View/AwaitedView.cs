// What the board's view is made of and isn't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public class RackScrollManager(RackDef rackDef)
{
    public RackDef RackDef => rackDef;
    public bool IsScrollingEnabled => false;
    public bool IsScrolling => false;
    public bool ScrollPreviewEnabled => false;
}

public struct ScrollingBounds;

public class RackTransitionIntro;

public class RackTransitionOutro;

public class RackParticle : RackBehaviour;

public class FruitMan : RackBehaviour;

public interface ISelectionHighlight;

public class FruitEffects : RackBehaviour;

public class SplitterManager : RackBehaviour;

public class ViewPlumpers : RackBehaviour;

public class RackTileManager : RackBehaviour;

public class RackCurtainManager : RackBehaviour;
