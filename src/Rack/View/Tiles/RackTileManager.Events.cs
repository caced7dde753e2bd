namespace CoreRack;

/// <summary>What the manager of the ground hears of the contest between two sides.</summary>
public sealed partial class RackTileManager
{
    private static readonly Color yourGradientTop = new(12 / 255f, 92 / 255f, 247 / 255f);
    private static readonly Color yourGradientBottom = new(155 / 255f, 235 / 255f, 253 / 255f);
    private static readonly Color theirGradientTop = new(214 / 255f, 58 / 255f, 84 / 255f);
    private static readonly Color theirGradientBottom = new(255 / 255f, 186 / 255f, 170 / 255f);

    /// <summary>From a column that is nearer to the edge, the words would leave a narrow window.</summary>
    private const int Beside = 2;

    private int _largeCascade;

    protected override void OnCreated()
    {
        _tileIndicatorTemplate = JXAssetManager.LoadPrefab("RackArt/" + (rack.OrNull() switch
        {
            { IsInPathLevel: true } => "RackItem_TileIndicatorPath",
            { IsInSpreadLevel: true } => "RackItem_TileIndicatorSpread",
            _ => "RackItem_TileIndicator",
        }));
        if (!IsSimulating && rack.OrNull() is { IsInVersusLevel: true }) MakeHand();
        _largeCascade = CoreRackSettings.GetSetting("LargeCascade_VS");
        if (rack.Exists()) rack.Tiles.Changed += ShowTile;
        rack.Signs.WayLit += LightWay;
        rack.Signs.WayHidden += ResetPathTiles;
        rack.Notifications.TileCaptured += OnTileCaptured;
        rack.Notifications.TurnStarted += OnTurnStarted;
        rack.Notifications.UserPowerupCreated += OnUserPowerupCreated;
        rack.Notifications.FruitCreatedThisTurn += OnFruitCreated;
        rack.Notifications.OnPathReached += ShrinkAndHideIndicatorTiles;
    }

    protected override void OnDestroyed()
    {
        if (rack.Exists()) rack.Tiles.Changed -= ShowTile;
        rack.Notifications.TileCaptured -= OnTileCaptured;
        rack.Notifications.TurnStarted -= OnTurnStarted;
        rack.Notifications.UserPowerupCreated -= OnUserPowerupCreated;
        rack.Notifications.FruitCreatedThisTurn -= OnFruitCreated;
        rack.Notifications.OnPathReached -= ShrinkAndHideIndicatorTiles;
        if (HandObject.Exists()) HandObject.Destroy();
        base.OnDestroyed();
    }

    private void MakeHand()
    {
        if (JXAssetManager.LoadPrefab("UITemplateFolder/VersusModeFinger") is not { } finger || !JXUIManager.Instance.Exists()) return;
        HandObject = finger.Copy(JXUIManager.Instance.Object);
        if (rack.RackDef.GetFeature<RackFeatureTiles>() is { } duel) HandObject.GetBelow<PictureWidget>(true)!.PictureName = "paw-" + duel.Opponent;
        HandObject.IsActive = false;
    }

    private void OnTileCaptured(RackTile.Owner owner, Vector2 coord, bool isDesperateBuy) =>
        rack.RackView.OrNull()?.Particle.OrNull()?.TileSwitch(owner, coord);

    private void OnTurnStarted(RackTile.Owner turn)
    {
        if (turn == RackTile.Owner.Theirs) rack.RackView.OrNull()?.ShowCellShimmer();
        else rack.RackView.OrNull()?.HideCellShimmer();
    }

    private void OnUserPowerupCreated(Vector2 center)
    {
        if (JXFlyOffTextManager.Instance.OrNull() is not { } texts || !rack.RackView.Exists()) return;
        center.X = Math.Clamp(center.X, Beside, Math.Max(Beside, rack.Dimension.kVisibleTilesWide - 1 - Beside));
        var (top, bottom) = IsYourTurn() ? (yourGradientTop, yourGradientBottom) : (theirGradientTop, theirGradientBottom);
        var words = IsYourTurn()
            ? QLoc.T("Dialogs", "VS_BonusImpact")
            : QLoc.T2("Dialogs", "VS_BonusImpact_Theirs", "name", rack.RackDef.GetFeature<RackFeatureTiles>()?.OpponentName ?? "");
        texts.SpawnAnimTextCentered(
            "VsBonusFloatUp", words, Rack.RackToUI(rack, center), JXFlyOffTextManager.HERO_MODE_TEXT_POOL_NAME, top, bottom);
    }

    /// <summary>The crowd cheers for a long chain, in one of two ways.</summary>
    private void OnFruitCreated(int count)
    {
        if (rack.OrNull() is not { IsInPathLevel: false, RackDef.IsVersusLevel: true } || count <= _largeCascade) return;
        var sound = CurrTurn switch
        {
            RackTile.Owner.Yours => "YourLargeCascade_VS",
            RackTile.Owner.Theirs => "TheirLargeCascade_VS",
            _ => "",
        };
        rack.Notifications.RaiseAudio(Random.Shared.Next(2) > 0 ? sound + "_2" : sound);
    }
}
