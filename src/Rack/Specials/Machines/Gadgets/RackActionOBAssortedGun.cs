/*
 * Tries to place a seeker, a prized fruit and a splitter through the base class's Create, one
 * after the other. One success is enough for the run to count; only when all three fail does it
 * report an error, on which the base gives the gadget back.
 */
using System.Collections;

namespace Orvane.Glenmark.CoreRack.RackActions;

/// <summary>Shoots a rocket, a prized fruit and a splitter onto the board.</summary>
public sealed class RackActionOBAssortedGun : RackActionOBPowerup
{
    protected override (string Template, float Seconds) Film => ("UITemplateFolder/OB_V2_Machine2_Anim", 6);

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, string powerupId) =>
        Queue<RackActionOBAssortedGun>(rack, parentAction, powerupId);

    protected override IEnumerator Work(Action<string?> onDone)
    {
        var hasMade = Create(RackActionGeneratePowerup.SuperType.seeker);
        // Unlike ||, the |= still calls Create after an earlier success, so no special is skipped.
        hasMade |= Create(RackActionGeneratePowerup.SuperType.prized);
        hasMade |= Create(RackActionGeneratePowerup.SuperType.splitter);
        onDone(hasMade ? null : "OB_V2_NoCell_Error");
        yield break;
    }
}
