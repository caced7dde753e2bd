namespace CoreRack;

/// <summary>What the view does in each step of the board.</summary>
public partial class RackView
{
    public void FrameUpdate()
    {
        if (!IsInitialized) return;
        if (_isUnseen)
        {
            UpdateTurn();
            UpdateGameplayState();
            Rack.WriteNumbers();
            return;
        }

        UpdateRackLandscape(false);
        UpdateGameCamera();
        UpdateTouch();
        UpdateGameplayState();
        FingerIsDownPrevFrame = FingerIsDown;
        if (FruitMan.Exists()) FruitMan.FrameUpdate();
        if (PikkoPopupManager.Exists()) PikkoPopupManager.FrameUpdate();
    }

    private void UpdateGameplayState()
    {
        if (GameplayState == GameplayStateEnum.Pregame) GameplayState = GameplayStateEnum.InGame;
        if (GameplayState != GameplayStateEnum.InGame || !Rack.WinLose.IsOver || IsInputBlocked) return;
        GameplayState = GameplayStateEnum.GameOver;
        if (!getAvatars.Exists()) return;
        if (Rack.WinLose.IsWin) getAvatars.SetAll(Avatars.AvatarState.MajorWin);
        else if (Rack.WinLose.IsLose) getAvatars.SetAll(Avatars.AvatarState.Lose);
    }
}
