namespace CoreRack;

/// <summary>Levels of several boards, played one after the other.</summary>
public sealed partial class RackDef
{
    public int GetPanelIndexFromPosition(Vector2 position)
    {
        if (!IsPanelLevel || PanelSize == 0) return 0;
        int column = (int)(position.X / PanelSize), row = (int)(position.Y / PanelSize);
        return Math.Max(0, PanelsDirection switch
        {
            PanelDirection.Down => PanelCount - 1 - row,
            PanelDirection.Up => row,
            PanelDirection.Left => PanelCount - 1 - column,
            _ => column,
        });
    }

    /// <summary>The running board's goals that count at a position.</summary>
    public List<RackTarget>? GetCurrentRackTargets(Vector2 position)
    {
        if (!Rack!.Exists()) return null;
        if (!IsPanelLevel || PanelSize == 0 || Rack!.PanelTargets is not { Count: > 0 } panels) return Rack!.Targets;
        return panels[Math.Min(GetPanelIndexFromPosition(position), panels.Count - 1)];
    }

    /// <summary>By name in any letter case, or by number.</summary>
    public static PanelDirection PanelDirectionStringToEnum(string text) =>
        Enum.TryParse(text, true, out PanelDirection direction) ? direction : throw new LevelScriptException("panelDirection", text, "up, right, down or left");

    /// <summary>The board has moved on to the next panel: its colours, goals and features take over.</summary>
    public void ResetBetweenPanels()
    {
        var rack = Rack!;
        _currentPanelMoves = 0;
        ColorSet = PanelColorSets[CurrentPanel];
        rack.ColorSet.Duplicate(ColorSet);
        TargetManager.RefreshTargets(rack);
        rack.TimerSecondsRemaining = TimerInSeconds;
        rack.WinLose.ResetBetweenPanels();
        foreach (var feature in Features) feature.PostPanelResetSetup();
        rack.IsInPathLevel = GetFeature<RackFeaturePaths>() is { HasWinCondition: true };
        rack.IsInSpreadLevel = GetFeature<RackFeatureSpread>() is { HasWinCondition: true };
        FixedHopper = PanelHoppers[CurrentPanel];

        rack.Progress.Destroy();
        rack.Progress = new RackProgress(this);
        rack.Progress.Initialize();
        rack.Progress.RackAi?.Initialize();
        RackActionGhosts.ClearTargets(Rack!);
        if (CurrentPanel < PanelGhosts.Count) Ghosts = PanelGhosts[CurrentPanel];
        Rack!.Notifications.RaisePanelChanged();
        Rack!.Notifications.RaiseSetupGameHUD(false);
    }

    /// <summary>A board that is played again starts from its first panel's colours, not from those of the last.</summary>
    private void UsePanelContents()
    {
        ColorSet = PanelColorSets[CurrentPanel];
        FixedHopper = PanelHoppers[CurrentPanel];
        if (CurrentPanel < PanelGhosts.Count) Ghosts = PanelGhosts[CurrentPanel];
    }
}
