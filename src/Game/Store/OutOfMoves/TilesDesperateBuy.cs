using System.Diagnostics.CodeAnalysis;
using static Stage.Ui;

/// <summary>A neighbour has won the ground, and more moves would be of no use: for gold what he has becomes free again.</summary>
public class TilesDesperateBuy() : ModeDesperateBuy(Kind, "VS_DesperateBuy_Price", "desp_buy_versus_postgame")
{
    public const string Kind = "tiles";

    /// <summary>The level was lost to a neighbour, not to its last move.</summary>
    public static bool IsNeeded => GameSession.Rack.OrNull() is { IsInVersusLevel: true, WinLose.LossReasonState: RackWinLose.LossReasonStateEnum.Tiles };

    /// <summary>What has happened: how much he has.</summary>
    public static string Headline => GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureTiles>() is { } duel
        ? QLoc.T2("Dialogs", "VS_TheyWon", "name", duel.OpponentName, "tiles", LocaleFormatter.formatNumber(duel.TilesAgainst.Cleared))
        : "";

    public override bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        if (!base.ShouldShow(context, out package)) return false;
        package.display = typeof(TilesDesperateBuyUI);
        return true;
    }

    protected override void GetPowerupsBasedOnExperiment(int offers, DesperateBuyPackage package)
    {
        if (GamePowerupManager.Instance.OrNull()?.GetPowerupDef(RackInputLevelLoadState.Tiles) is { } back) package.powerups.Add(back);
    }
}

/// <summary>Shows how much he loses.</summary>
public class TilesDesperateBuyUI : BaseDesperateBuyUI
{
    protected override void SetupPowerups()
    {
        var count = GameSession.Rack.OrNull()?.WinLose.GetCleared(RackWinLose.EndCondition.TilesAgainst) ?? 0;
        foreach (var powerup in package.powerups)
            Row(12, Icon(powerup.iconName ?? "", 84), Text($"\u2212{LocaleFormatter.formatNumber(count)}", TextStyle.Figure.Sized(40)))
                .Named(powerup.id!)
                .Build(dialog.PowerupRow);
    }
}
