using Orvane.Core.Util;

/// <summary>The player's power-ups: how many there are, what more of them cost, and how they are used.</summary>
public partial class GamePowerupManager : Component
{
    public enum PurchaseMode
    {
        PreLevel = 0,
        InGame = 1,
        StarterPack = 2,
        Store = 3,
        Bundle = 4,
        Subscription = 5,
    }

    public static bool debugInLevelPowerup;

    public static GamePowerupManager? Instance { get; private set; }

    /// <summary>The power-up that is being used.</summary>
    public string? PowerupId { get; set; }

    /// <summary>A power-up waits for the player to say where.</summary>
    public bool PowerupActive { get; set; }

    public bool allowedToClickPowerups { get; set; } = true;

    public int GetPowerupCount(string? powerupId) => throw new NotImplementedException();
    public ProtoPowerup? GetPowerupDef(string? powerupId) => throw new NotImplementedException();
    public string GetPowerupName(string? powerupId) => throw new NotImplementedException();
    public int GetRefillTimeRemaining(string powerupId) => throw new NotImplementedException();

    public bool PurchasePowerup(string powerupId, PurchaseMode mode, Dictionary<string, string>? customDictData = null, int optionalquantity = -1,
        string? customReason = null) => throw new NotImplementedException();
    public bool PurchasePowerupBundle(Dictionary<string, int> bundle, string currency, int cost, string reason = "", string levelName = "",
        string totalPlayed = "") => throw new NotImplementedException();
    public bool AwardPowerup(string? powerupId, int quantityAwarded, string? reason = null) => throw new NotImplementedException();
    public void GiveFreePowerup(string powerupId, int amount, string reasonToAdd = "") => throw new NotImplementedException();
    public void SetFreePowerup(string powerupId, int amount) => throw new NotImplementedException();
    public int getCorrectInLevelCost(string powerupId) => throw new NotImplementedException();
    public int getCorrectInLevelCost(ProtoPowerup? powerup) => throw new NotImplementedException();
    public int GetCorrectPrelevelPowerupCost(ProtoPowerup powerup) => throw new NotImplementedException();
    public void PurchasePowerupSuccessful() => throw new NotImplementedException();

    public List<ProtoPowerup> GetPreLevelPowerups(RackDef rackDef) => throw new NotImplementedException();
    public List<ProtoPowerup> GetInLevelPowerups() => throw new NotImplementedException();
    public void UseLevelLoadPowerups(ProtoArcadeLevel level, LevelLoadParameters lParams) => throw new NotImplementedException();
    public void UseLevelLoadPowerups(List<ProtoPowerup> protoPowerups, bool usingAsBoosts = false, string reason = "") => throw new NotImplementedException();
    public void levelLoadPowerupStat(string powerupId) { }

    public bool CanUsePowerup(string powerupId) => throw new NotImplementedException();
    public bool PrepareForPowerup(string powerupId) => throw new NotImplementedException();
    public bool UsePowerup(string powerupId) => throw new NotImplementedException();
    public void CancelUsePowerup() => throw new NotImplementedException();
    public void HandleInteractivePowerUpClick() => throw new NotImplementedException();

    public void ActivateTimedPowerup(string powerupId, long duration) => throw new NotImplementedException();
    public void DeactivateTimedPowerup(string powerupId) => throw new NotImplementedException();
    public bool IsTimedActivePowerup(string powerupId) => throw new NotImplementedException();
    public long GetTimedPowerupEndTime(string powerupId) => throw new NotImplementedException();
    public int GetPreLevelPowerUpActiveDuration(string powerupId) => throw new NotImplementedException();

    public void SetPowerupDisabled(string? powerupID, bool disabled) => throw new NotImplementedException();
    public bool GetPowerupDisabled(string? powerupID) => throw new NotImplementedException();
    public void SetAllPowerupsDisabled(bool disabled) => throw new NotImplementedException();

    public string GetPowerUpLocName(string powerupID, bool isPreLevel) => throw new NotImplementedException();
    public string GetPowerUpLocDescription(string powerupID, bool isPreLevel) => throw new NotImplementedException();
    public string GetPowerUpLocTooltipDescription(string powerupID, bool isPreLevel) => throw new NotImplementedException();
}
