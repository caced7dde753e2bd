namespace CoreRack;

public sealed partial class RackAnalyze
{
    /// <summary>What each thing that a move does is worth. An opponent has weights of its own.</summary>
    public sealed class MoveScoreWeights(AnalyzeRackType rackType)
    {
        public readonly float MatchThreeScore = Read("RackAnalyze_Match_Three_Score", rackType);
        public readonly float MatchFourScore = Read("RackAnalyze_Match_Four_Score", rackType);
        public readonly float MatchFiveScore = Read("RackAnalyze_Match_Five_Score", rackType);
        public readonly float CollectionScore = Read("RackAnalyze_Collection_Score", rackType);
        public readonly float NonCollectScore = Read("RackAnalyze_NonCollect_Score", rackType);
        public readonly float UnderDropScore = Read("RackAnalyze_Under_Drop_Score", rackType);
        public readonly float SplitterScore = Read("RackAnalyze_Splitter_Score", rackType);
        public readonly float SplitterUnderDropScore = Read("RackAnalyze_Splitter_Under_Drop_Score", rackType);
        public readonly float BarrelScore = Read("RackAnalyze_Barrel_Score", rackType);
        public readonly float BarrelSplitterScore = Read("RackAnalyze_Barrel_Splitter_Score", rackType);
        public readonly float BarrelPrizedScore = Read("RackAnalyze_Barrel_Prized_Score", rackType);
        public readonly float PrizedScore = Read("RackAnalyze_Prized_Score", rackType);
        public readonly float PaintScore = Read("RackAnalyze_Paint_Score", rackType);
        public readonly float SeekerScore = Read("RackAnalyze_Seeker_Score", rackType);
        public readonly float DraggerScore = Read("RackAnalyze_Drag_Score", rackType);
        public readonly float LowerMatchScore = Read("RackAnalyze_Lower_Match_Score", rackType);
        public readonly float WiderMatchScore = Read("RackAnalyze_Wider_Match_Score", rackType);
        public readonly float TileCaptureYoursScore = Read("RackAnalyze_Tile_Capture_Yours", rackType);
        public readonly float TileCaptureTheirsScore = Read("RackAnalyze_Tile_Capture_Theirs", rackType);

        private static float Read(string setting, AnalyzeRackType rackType) =>
            CoreRackSettings.GetSetting(rackType == AnalyzeRackType.Versus ? setting + "_VS" : setting);
    }
}
