// Types of the board's other areas that aren't built yet. Whoever builds one deletes it here.

namespace CoreRack;

public class Rack;

public class RackPiece;

public class RackCell
{
    public enum FlowDirection
    {
        Up = 0,
        Left = 1,
        Down = 2,
        Right = 3,
        Teleport = 4,
        None = 5,
    }
}

public class RackColorSet;

public class RackColorList;

public class RackBaseHelper;

public class RackBehaviour;

public class RackFeature;

public class RackAction;

public class RackActionGeneratePowerup
{
    public enum SuperType;
}

public class RackSelection;

public class RackScrollManager(RackDef rackDef)
{
    public RackDef RackDef => rackDef;
}

public class RackTransitionIntro;

public class RackTransitionOutro;

public class PlumperModifier;

public class SplitterModifier
{
    public enum DirectionEnum
    {
        Vertical = 0,
        Horizontal = 1,
        Cross = 2,
        DiagDownRight = 3,
        DiagUpRight = 4,
        EightWay = 5,
        DiagonalCorners = 6,
        None = 7,
    }
}

public class Fruit;

public class ProtoLevelCascadeRules;

public class RackEnums
{
    public enum InputMode
    {
        Swap = 0,
    }

    public enum MatchType;
}
