/*
 * Shows the witch on the board and turns her throws into flying orbs. OnCreated gets her figure
 * and her hand from the settings and listens to two signs: WitchShown switches the figure on or
 * off, WitchThrew sends an orb from the hand to a cell.
 */
namespace CoreRack;

/// <summary>She waits out of sight until she throws.</summary>
[ShownOnBoard(typeof(RackFeatureWitchDrops))]
public sealed class WitchAtBoard : RackPicture
{
    private const string _flyOrb = "RackArt/Effects/SplitterMarker_Fly_Green";

    private SceneObject? _witch;
    private SceneObject? _hand;

    protected override void OnCreated()
    {
        CoreRackSettings.SetupWitchDropEvent(rack, out _hand, out _witch, out _);
        if (_witch.Exists())
        {
            _witch.SetParent(Object);
            _witch.Layer = Object.Layer;
        }

        rack.Signs.WitchShown += Show;
        rack.Signs.WitchThrew += Throw;
    }

    private void Show(bool isThere)
    {
        if (!_witch.Exists()) return;
        _witch.IsActive = isThere;
        if (isThere) _witch.GetBelow<Animator>()?.SetTrigger(FriendTemplates.Trigger);
    }

    /// <summary>
    /// Without a hand the orb starts at (0, 0).
    /// </summary>
    private void Throw(Vector2 cell, float seconds) =>
        rack.Signs.RaiseOrbThrown(_flyOrb, _hand.Exists() ? Host.PlaceOnStage(rack, _hand.Position) : default, cell, seconds);
}
