/// <summary>
/// In this state somebody has a thing with him: one that the place offers under its name, else always the same. It stays until somebody takes it away.
/// </summary>
public sealed class AttachPropBehavior : StateBehavior
{
    /// <summary>To whom or what it belongs from then on. It begins where he has it.</summary>
    public enum PropAttachParent
    {
        GameObject = 0,

        /// <summary>What he stands on himself.</summary>
        Parent = 1,

        /// <summary>The room: it stays behind when he goes.</summary>
        Static = 2,

        /// <summary>Something else that he holds.</summary>
        Prop = 3,
    }

    public string PropName = "";
    public Template? Prefab;

    /// <summary>What the thing itself does meanwhile.</summary>
    public AnimatorTable? AnimController;

    public PropAttachParent PropParent;
    public string ParentPropName = "";

    /// <summary>The part of him at which he has it; none is himself.</summary>
    public string PropBone = "";

    public Vector3 PositionOffset;
    public Vector3 RotationOffset;

    /// <summary>Seconds in the state.</summary>
    public float AttachDelay;

    private bool _done;

    protected override void OnFrame(Animator animator)
    {
        if (!_done && AttachDelay <= animator.NormalizedTime * animator.StateLength) _done = AttachGameObject(animator.Object);
    }

    protected override void OnLeft(Animator animator) => _done = false;

    /// <summary>False while what is to hold it isn't there yet.</summary>
    private bool AttachGameObject(SceneObject host)
    {
        if (host.Get<AnimationEventHelper>() is not { } held) return true;
        var offered = Choose(held.CurrentAnimatorOverride);
        if (offered != null) Prefab = offered.prefab;
        if (Prefab == null) return true;
        if (PropParent == PropAttachParent.Prop)
        {
            if (held.GetProp(ParentPropName) is not { } other) return false;
            host = other;
        }

        var bone = PropBone == "" ? host : host.Find(PropBone);
        if (!bone.Exists()) return true;
        var thing = Prefab.Copy(bone);
        (thing.LocalPosition, thing.LocalAngles) = (PositionOffset, RotationOffset);
        thing.SetParent(PropParent switch
        {
            PropAttachParent.Parent => host.Parent.OrNull() ?? bone,
            PropAttachParent.Static => RoomEntityManager.Instance.OrNull()?.EntityRoot.OrNull() ?? bone,
            _ => bone,
        }, true);
        thing.LocalScale = Vector3.One;
        if (offered != null)
            (thing.LocalPosition, thing.LocalAngles) = (thing.LocalPosition + offered.PositionOffset, thing.LocalAngles + offered.RotationOffset);
        if (AnimController != null) (thing.Get<Animator>() ?? thing.Add<Animator>()).Table = AnimController;
        held.AddProp(PropName, thing);
        return true;
    }

    private WaypointAnimatorOverride.PropSpawnable? Choose(WaypointAnimatorOverride? place) =>
        place.OrNull()?.SpawnablePrefabsForProp.Find(offer => offer.PropName == PropName) is { SpawnableObjects: { Count: > 0 } things }
            ? things[Random.Shared.Next(things.Count)]
            : null;
}
