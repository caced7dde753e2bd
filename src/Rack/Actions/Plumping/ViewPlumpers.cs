using System.Collections;
using Orvane.Core.Util;

namespace CoreRack;

/// <summary>Rain on the board: fruit that was made worth more is watered, one after another, and then shows its number.</summary>
public sealed class ViewPlumpers : RackPart
{
    /// <summary>From more than so many on, the pauses between them get shorter: a full board isn't watered for much longer than a few fruits.</summary>
    private const int MostAtFullPause = 5;

    private readonly List<RackPiece> _activePlumpers = [];

    /// <summary>Of its own, since it only spaces what is seen: the board's chance isn't touched.</summary>
    private readonly Xorshift1024Star _rand = new(100);

    /// <summary>The next rain reaches it.</summary>
    public void AddPlumper(RackPiece piece, bool showNumber)
    {
        _activePlumpers.Add(piece);
        if (showNumber) AddMultiplerNumberToPlumper(piece);
    }

    public IEnumerator TriggerPlumping(bool super)
    {
        if (!rack.Exists()) yield break;
        yield return Pause("Orchel_plumpSprayStartDelay");
        rack.Signs.RaiseRainBegan();
        Notifications.RaiseAudio(super ? "rainplump_start" : "rainplump_start_fast");
        rack.Signs.RaiseBurst(
            super ? RackParticle.PoolType.Particles_RackItemMultiplierEffect : RackParticle.PoolType.Particles_RackItemMultiplierEffectFast, MiddleOf(rack));
        yield return new WaitForSeconds(CoreRackSettings.PlumpDelay);
        _activePlumpers.Sort(static (a, b) => a.Position.X.CompareTo(b.Position.X));
        yield return Pause(super ? "Orchel_plump_startDelay_rain" : "Orchel_plump_startDelay_rain_fast");
        var haste = Math.Min(1, MostAtFullPause / (float)Math.Max(1, _activePlumpers.Count));
        for (var i = 0; i < _activePlumpers.Count; i++)
        {
            yield return ApplyPlumperEffects(_activePlumpers[i]);
            yield return new WaitForSeconds(haste * (_rand.Range(0, (float)JXProtoDatabase.GetSetting("Orchel_plump_nextFireFrameRandRange"))
                + JXProtoDatabase.GetSetting("Orchel_plump_nextFireFrameRandMin")));
        }

        _activePlumpers.Clear();
    }

    private IEnumerator ApplyPlumperEffects(RackPiece piece)
    {
        if (!piece.IsThere || !rack.Exists()) yield break;
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Watered, piece.Position);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Crop_Splash, piece.Position);
        rack.Signs.RaiseShaken(piece.Position, FruitEffects.ShakeStyle.Selection);
        Notifications.RaiseFruitPlumped(piece);
        rack.Signs.RaiseSwelled(piece, false);
        yield return Pause("Orchel_plumpAddNumberDelay");
        AddMultiplerNumberToPlumper(piece);
    }

    private static void AddMultiplerNumberToPlumper(RackPiece piece)
    {
        if (!piece.IsThere) return;
        piece.DisplayDirty = true;
        if (piece.GetModifier<PlumperModifier>() is { } plumper) plumper.DisplayDirty = true;
    }

    /// <summary>Of what is seen of the board.</summary>
    private static Vector2 MiddleOf(Rack rack)
    {
        if (!rack.IsScrollingEnabled) return rack.Center;
        var window = rack.RackDef.ScrollManager;
        return new Vector2(
            window.RackVisibleLeftColumnIndex + window.RackVisibleRightColumnIndex,
            window.RackVisibleBottomRowIndex + window.RackVisibleTopRowIndex) / 2;
    }

    private static WaitForSeconds Pause(string setting) => new((float)JXProtoDatabase.GetSetting(setting));
}
