/// <summary>A shadow on the ground: it follows its owner over the ground, turns with it about the upright axis, and ignores how high it is.</summary>
public sealed class ShadowController : Component
{
    private Vector3 pos0;
    private Quaternion rot0;
    private Vector3 scale0;
    private Vector3 targetPos0;
    private Quaternion targetRot0;
    private Vector3 targetPos;
    private Quaternion targetRot;
    private Vector3 targetScale;

    public SceneObject? Target;
    public bool MirrorScale { get; set; }

    protected override void OnCreated()
    {
        if (!Target.Exists()) return;
        (pos0, rot0, scale0) = (Object.LocalPosition, Object.LocalRotation, Object.LocalScale);
        (targetPos0, targetRot0) = (Target.LocalPosition, Target.LocalRotation);
    }

    protected override void OnLateFrame()
    {
        if (!Target.Exists()) return;
        if (Target.LocalPosition != targetPos)
        {
            targetPos = Target.LocalPosition;
            Object.LocalPosition = pos0 + (targetPos - targetPos0) with { Y = 0 };
        }

        if (Target.LocalRotation != targetRot)
        {
            targetRot = Target.LocalRotation;
            var (from, to) = (Vector3.Transform(Vector3.UnitZ, targetRot0) with { Y = 0 }, Vector3.Transform(Vector3.UnitZ, targetRot) with { Y = 0 });
            if (from != Vector3.Zero && to != Vector3.Zero) Object.LocalRotation = Turns.Between(from, to) * rot0;
        }

        if (!MirrorScale || Target.LocalScale == targetScale) return;
        targetScale = Target.LocalScale;
        Object.LocalScale = new Vector3(scale0.X * targetScale.X, scale0.Y * targetScale.Z, scale0.Z);
    }
}
