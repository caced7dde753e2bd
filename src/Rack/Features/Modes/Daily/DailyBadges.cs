using System.Collections;

namespace CoreRack;

/// <summary>A badge flies from its cell to the meter.</summary>
public sealed record BadgeFlight(IDailyLevel Manager, Vector2 Cell);

/// <summary>The badges on their way. Where the screen has no meter, none flies.</summary>
[ShownOnBoard(typeof(RackFeatureDailyLevel))]
public sealed class DailyBadges : RackPicture
{
    private const float ShortestFlight = .5f;
    private const float LongestFlight = .8f;
    private const float BoardToScreen = 100;

    protected override void OnCreated() => rack.Signs.Plays<BadgeFlight>(Fly);

    private IEnumerator Fly(BadgeFlight flight)
    {
        var manager = flight.Manager;
        if (Host.Hud?.DailyLevelBadgeTarget.OrNull() is not { } target || View.OrNull() is not { } view || JXUIManager.Instance.OrNull() is not { } screens
            || Templates.Find(RackFeatureDailyLevel.Badge) is not { } template) yield break;
        var badge = screens.CreateUIElement(template);
        badge.Get<RackAddon2DSpriteBadge>()?.Initialize(1, manager.GetCurrentBadgeSprite());
        (badge.LocalScale, badge.Position) = (new Vector3(BoardToScreen), CameraHelper.AvatarSpaceToUISpace(view._root.ToWorld(new Vector3(flight.Cell, 0))));
        var hasArrived = false;
        manager.FlyBadge(badge,
            rack.OrNull() is { HeroModeActive: true } ? manager.DailyLevelHeroModeTargetPosition : target.Position,
            float.Lerp(ShortestFlight, LongestFlight, Random.Shared.NextSingle()),
            () => hasArrived = true);
        while (!hasArrived && badge.Exists()) yield return null;
    }
}
