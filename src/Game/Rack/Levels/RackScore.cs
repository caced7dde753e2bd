using System.Numerics;

namespace CoreRack;

/// <summary>The score of the running level and the stars it earns.</summary>
public sealed class RackScore : RackBaseHelper
{
    public int EventMultiplier = 1;

    public RackScore(RackDef? rackDef) { }

    public int Points { get; set; }

    /// <summary>0 to 3, with a fraction.</summary>
    public float Stars { get; set; }

    /// <summary>Points of this turn that aren't banked yet.</summary>
    public int SubTotal { get; set; }

    public bool LockScore { get; set; }

    public void Init() => throw new NotImplementedException();
    public void Recalculate() => throw new NotImplementedException();
    public int AddPieceToScoreSubtotal(RackPiece piece, PieceMatch? match, int bonusMultiplier, int cascadeIndex, bool ignoreMultipliers = false) => throw new NotImplementedException();
    public int GetPieceScore(RackPiece piece, PieceMatch? match, int cascadeIndex, float multiplier, bool ignoreMultipliers) => throw new NotImplementedException();
    public float GetPieceMultiplier(bool isExploding, PieceMatch? match, float multiplier) => throw new NotImplementedException();
    public int AddRockRemovalScore() => throw new NotImplementedException();
    public int AddMudRemovalScore() => throw new NotImplementedException();
    public int AddFrostRemovalScore() => throw new NotImplementedException();
    public void ResetSelectionCount() => throw new NotImplementedException();

    /// <summary>Banks the points of this turn.</summary>
    public void Total() => throw new NotImplementedException();

    public void SetAndLockTotalPoints(int points) => throw new NotImplementedException();
    public void SetStarsForWin(int stars) => throw new NotImplementedException();
    public void SetPointsForOneStar() => throw new NotImplementedException();
    public float CalculateStarsForPoints(int points) => throw new NotImplementedException();
    public float CalculateStar1() => throw new NotImplementedException();
    public int StarGoal(int index) => throw new NotImplementedException();
    public static float InverseLerp(float value, float a, float b) => a == b ? 0 : (value - a) / (b - a);
    public void TrackDisplayedPoints(int points) => throw new NotImplementedException();
    public int GetUndisplayPoints() => throw new NotImplementedException();
    public static Vector2 FindCenterOfPop(List<Vector2> points) => throw new NotImplementedException();
    public Action GetRackScoreUndoRedo() => throw new NotImplementedException();
    public void Serialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
    public void Deserialize(Dictionary<string, object?> dict) => throw new NotImplementedException();
}
