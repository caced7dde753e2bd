namespace CoreRack;

public sealed partial class RackTargetManager
{
    /// <summary>One goal as the level's script states it.</summary>
    public sealed class RackDefTarget
    {
        public int _typeIndex = -1;
        public int _goal;
        public Vector2 _coord = RackTarget.DefaultPosition;
        public Vector2 _coord2 = RackTarget.DefaultPosition;
        public Vector2 _size = Vector2.One;
        public List<Vector2> _pieceCoords = [];
        public string _name = "";
        public string _avatar = "";
        public RackTarget.CollectType _collectMethod = RackTarget.CollectType.None;
        public string _className = "";
        public string _spriteName = "";
        public int _min;
        public int _max;
        public int[]? _dropColumnFilter;
        public int _addPercentage;
        public int _increasedPercentageStepAmount;
        public int _level = 3;
        public bool _isWinCondition = true;
        public int _refillAmount;
        public string _flyToUI = "";
        public bool _rotateOnFlyTo = true;
        public bool _isLumaraTarget;
        public bool _isSugarTarget;
        public bool _isColorizeTarget;
        public int _balloonDropFoodID = -1;
        public string _balloonDropNotif = "";
        public int _balloonDropMin;
        public int _balloonDropMax;
        public int _balloonLevelMin;
        public int _balloonLevelMax;
        public bool _balloonLimitRespawn;
        public int _balloonDropGood;
        public int _balloonDropBad;
        public bool _balloonUseArchFlight;
        public Vector2 _balloonStartPortrait;
        public Vector2 _balloonStartLandscape;
        public string _revealId = "";
        public int PanelIndex;
        public int _firstPlayGoal;
        public bool _mirrorFlyToPosition;
        public string _keyId = "";
        public int _moveIntervals;
        public int _currentMoveInterval;
        public List<int>? Column;
        public List<int>? Row;
        public int SpawnIndex = -1;

        /// <summary>A copy that shares its lists with this one.</summary>
        public RackDefTarget ShallowClone() => (RackDefTarget)MemberwiseClone();
    }
}
