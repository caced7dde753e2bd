using System.Numerics;

namespace CoreRack;

/// <summary>One goal of the running level: what to collect, how many, and how far the player has come.</summary>
public sealed partial class RackTarget
{
    public enum CollectType
    {
        None = 0,

        /// <summary>Collected pieces fly to the display.</summary>
        FlyTo = 1,

        /// <summary>The player drags pieces into the goal's cells.</summary>
        DragTo = 2,
    }

    public static Vector2 DefaultPosition => new(-99, -99);

    /// <summary>A goal for pieces that only fly somewhere for show.</summary>
    public RackTarget() => bIsFakeTarget = true;

    public RackTarget(RackTargetManager.RackDefTarget definition, RackDef rackDef) => throw new NotImplementedException();

    public Vector2 Position { get; set; }
    public Vector2 Position2 { get; set; }
    public List<Vector2> Pieces { get; set; } = [];
    public Vector2 Size { get; set; }

    /// <summary>The colour that is collected; -1 for none.</summary>
    public int FoodIndex { get; set; }

    public int Goal { get; set; }
    public string Name { get; set; } = "";
    public string KeyId { get; set; } = "";
    public string AvatarName { get; set; } = "";
    public CollectType CollectMethod { get; set; }

    /// <summary>Left, bottom, width and height of its pen.</summary>
    public Vector4 PenRect { get; set; }

    public bool HasPen => PenRect.Z > 0;
    public Vector3 Hack_Rotation { get; set; }
    public float Hack_Distance { get; set; }
    public string SpriteName { get; set; } = "";
    public int MinOnRack { get; set; }
    public int MaxOnRack { get; set; }
    public bool RequiredOnRack => MinOnRack >= 1 || MaxOnRack > 0;
    public int[]? DropColumnFilter { get; set; }
    public int AddPercentage { get; set; }
    public bool StartIncreasePercentage { get; set; }
    public int IncreasedPercentageAmount { get; set; }
    public int IncreasedPercentageStepAmount { get; set; }
    public string ClassName { get; set; } = "";
    public SceneObject? RackTargetAvatar { get; set; }
    public SceneObject? GraphicTemplate { get; set; }
    public int Level { get; set; }
    public bool IsWinCondition { get; set; }
    public bool IsLumaraTarget { get; set; }
    public bool IsColorizeTarget { get; set; }
    public bool IsSugarTarget { get; set; }
    public bool RotateOnFlyTo { get; set; }
    public int RefillTotalAmount { get; set; }
    public string HintName { get; set; } = "";
    public int BalloonDropFoodID { get; set; }
    public string BalloonDropNotif { get; set; } = "";
    public int BalloonDropMin { get; set; }
    public int BalloonDropMax { get; set; }
    public int BalloonLevelMin { get; set; }
    public int BalloonLevelMax { get; set; }
    public bool BalloonLimitRespawn { get; set; }
    public bool BalloonDisableThisTurn { get; set; }
    public int BalloonDropGood { get; set; }
    public int BalloonDropBad { get; set; }
    public bool BalloonUseArchFlight { get; set; }
    public Vector2 BalloonStartPortrait { get; set; }
    public Vector2 BalloonStartLandscape { get; set; }
    public string RevealId { get; set; } = "";
    public bool MirrorFlyToPosition { get; set; }
    public int MoveIntervals { get; set; }
    public int CurrentMoveInterval { get; set; }
    public int PanelIndex { get; set; }
    public List<int>? Column { get; set; }
    public List<int>? Row { get; set; }
    public int SpawnIndex { get; set; }
    public bool bIsFakeTarget { get; set; }

    /// <summary>The display's object that collected pieces fly to.</summary>
    public string FlyToUI { get; set; } = "";

    public int CollectedCount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int RefillCount { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int Remaining => throw new NotImplementedException();
    public bool GoalComplete => throw new NotImplementedException();

    /// <summary>The count that the display shows.</summary>
    public int Counter => throw new NotImplementedException();

    public bool IsIngredient => throw new NotImplementedException();
    public bool PlumpPending => throw new NotImplementedException();

    public void DisableDropTarget() => MinOnRack = MaxOnRack = 0;
    public bool CanReceiveFoodIndex(int foodIndex) => FoodIndex >= 0 && FoodIndex == foodIndex;
    public bool CanReceivePiece(RackPiece? piece) => throw new NotImplementedException();
    public bool IsLegendTarget() => throw new NotImplementedException();
    public bool IsLegendTarget(string legendName) => throw new NotImplementedException();
    public bool IsFlowBasedTarget() => throw new NotImplementedException();
    public string GetID() => throw new NotImplementedException();

    /// <summary>Counts one turn; true each time the goal's interval is full.</summary>
    public bool IsMoveInvervalReady() => throw new NotImplementedException();

    public bool ApplyEndOfCollapsePlump() => throw new NotImplementedException();
    public void ApplyInteractPlump() => throw new NotImplementedException();
    public void Serialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
    public void Deserialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
}
