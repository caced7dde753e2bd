/// <summary>An attempt at a level costs a life. A spent one comes back after a while, or all at once for gold.</summary>
public partial class GameLivesManager : Component
{
    public const int MAX_LIVES = 5;

    public static GameLivesManager? Instance { get; private set; }

    public Lives GetCurrentDeviceLives() => throw new NotImplementedException();
    public int GetLivesCount() => throw new NotImplementedException();
    public bool CanUseLife() => throw new NotImplementedException();
    public bool AreLivesFull() => throw new NotImplementedException();
    public int GetNumLivesToFill() => throw new NotImplementedException();
    public int GetCostToFillLives() => throw new NotImplementedException();

    /// <summary>In seconds.</summary>
    public int GetTimeUntilNextLife() => throw new NotImplementedException();

    public bool InfiniteLivesActive() => throw new NotImplementedException();

    /// <summary>In seconds.</summary>
    public int GetUnlimitedLifeTimeRemaining() => throw new NotImplementedException();

    public void LoseLife() => throw new NotImplementedException();
    public void AddLives(int count, JXTransaction? transaction = null, string reasonToAdd = "") => throw new NotImplementedException();

    /// <summary>False when the player can't pay: then nothing has changed.</summary>
    public bool FillLives(bool charge, string reason) => throw new NotImplementedException();

    public void ActivateInfiniteLives(float hours, bool showDialog, bool showDialogOnComplete, string reason) => throw new NotImplementedException();
}
