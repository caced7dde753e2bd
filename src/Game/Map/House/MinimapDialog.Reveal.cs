using System.Collections;
using static Stage.Ui;

/// <summary>How a room that has just opened is shown: its lock goes, light fills it, and its name appears.</summary>
public partial class MinimapDialog
{
    private const float Pause = .8f;
    private const float Glowing = 1.1f;
    private const float ReadingTime = 4;
    private const float RevealZoom = 1.35f;

    private bool _goesOn;

    /// <summary>The player has seen enough.</summary>
    public void OnRevealMapClicked() => _goesOn = true;

    /// <summary>Held back when the plan was opened with the zone's number; ends when the player taps, or a little later.</summary>
    public IEnumerator crRevealZone(int zoneNumber, bool addToMapUnlockedZones, bool reactivateObjects, float extraPostDelay)
    {
        if (Zones().FirstOrDefault(zone => zone.zoneNumber == zoneNumber) is not { } zone) yield break;
        (IsRevealing, _goesOn, _view.DisableDrag) = (true, false, true);
        while (_house.Child("Rooms") == null) yield return null;
        _view.GoTo(InView(zone), RevealZoom);
        JXEngineNotifications.RaiseAudio("fanfare_levelStart");
        yield return Wait.Seconds(Pause);
        var rooms = _house.Child("Rooms")!;
        var padlock = rooms.Child("Lock_" + zone.id);
        var glow = rooms.AddChild("Glow", light =>
        {
            light.LocalPosition = new(Middle(zone), 0);
            light.Add<PictureWidget>(static widget =>
                (widget.PictureName, widget.Width, widget.Height, widget.Color) = ("SoftLight", 560, 360, Color.Hex("FFF2B8")));
        }).Get<PictureWidget>()!;
        for (var time = 0f; time < Glowing; time += StageClock.Delta)
        {
            var share = time / Glowing;
            glow.Alpha = MathF.Sin(share * MathF.PI);
            if (padlock.Exists()) padlock.LocalScale = new(1 + .3f * MathF.Sin(share * 9));
            if (share > .5f && padlock.Exists()) padlock.IsActive = false;
            yield return null;
        }

        glow.Object.Destroy();
        var words = Frame("speech", 26, 18,
            Column(4, Text(Say($"Reveal_Zone_{zoneNumber}_Title"), TextStyle.Headline.Sized(26)), Text(Say($"Reveal_Zone_{zoneNumber}_Text"))))
            .Shape(static box => box.MostWidth = 430).Add<HitArea>().Add<Button>().OnClick(OnRevealMapClicked).OnEnter().Build(rooms);
        words.LocalPosition = new(Middle(zone) + new Vector2(0, 130), 0);
        for (var time = 0f; !_goesOn && time < ReadingTime + extraPostDelay; time += StageClock.Delta) yield return null;
        IsRevealing = _view.DisableDrag = false;
        _view.GoTo(default, 1);
        if (!addToMapUnlockedZones) yield break;
        _zoneToReveal = NO_REVEAL;
        BuildHouse();
    }
}
