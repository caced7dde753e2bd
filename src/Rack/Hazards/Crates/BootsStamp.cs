using System.Collections;

namespace CoreRack;

/// <summary>A crate with boots has come to the other one.</summary>
public sealed record BootsMeeting(RackPiece Partner);

/// <summary>Crates with boots that have met stamp on the ground together.</summary>
[ShownOnBoard(typeof(RackFeatureMovableDraggers))]
public sealed class BootsStamp : RackPicture
{
    protected override void OnCreated() => rack.Signs.Plays<BootsMeeting>(AnimateMovableDragger);

    private static IEnumerator AnimateMovableDragger(BootsMeeting meeting)
    {
        if (meeting.Partner._rackItemObject.OrNull() is not { } pair || pair.Child("BootSmash").OrNull() is not { } smash) yield break;
        if (pair.Get<SpriteRenderer>() is { } standing) standing.IsEnabled = false;
        JXEngineNotifications.RaiseAudio("CinderBootsTap");
        smash.IsActive = true;
        yield return new WaitForSeconds(smash.Get<ClipPlayer>()?.ClipLength ?? 0);
        if (smash.Exists()) smash.IsActive = false;
    }
}
