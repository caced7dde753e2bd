using Orvane.Qkit.Model.MOTD;

/// <summary>What a message can do besides telling something.</summary>
public static class MOTDFactory
{
    public enum MOTDModelTypes
    {
        genericMOTD,
        rewardMOTD,
        redirectMOTD,
        updateMOTD,
        redirectToOfferwallMOTD,
    }

    public static MOTDModel CreateModel(MOTDModelTypes modelType) => modelType switch
    {
        MOTDModelTypes.rewardMOTD => new MOTDRewardModel(),
        MOTDModelTypes.redirectMOTD => new MOTDRedirectModel(),
        MOTDModelTypes.redirectToOfferwallMOTD => new MOTDRedirectToOfferwallModel(),
        _ => new MOTDModel(),
    };
}
