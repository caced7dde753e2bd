namespace CoreRack;

/// <summary>Where nobody looks, the view only knows when the player may move. Nothing is put on the stage.</summary>
public partial class RackView
{
    private bool _isUnseen;

    private void InitializeUnseen()
    {
        _isUnseen = true;
        _root = BackgroundObject = FruitRootTransform = Object;
        GameplayState = GameplayStateEnum.Pregame;
        Rack.CanMove = false;
        Rack.Signs.PieceShown += ShowPiece;
        Notifications.LeaveGameState += OnLeavingMainState;
        Notifications.RackLoaded += OnRackLoaded;
        InitializeScrolling();
        Rack.Host.UpdateLevelPlayCount(Rack.RackDef.LevelName);
        ShowPieces();
        if (!Rack.IsBonusRack) Notifications.RaiseCreateAvatars();
        Rack.Host.Lessons?.InitializeLevel();
        if (_rackScroll is { BeginsAtOnce: true }) _rackScroll.OnGameBoardScrollComplete();
    }
}
