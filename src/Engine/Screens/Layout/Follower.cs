/// <summary>Keeps an open dialog as its <see cref="IFollows.Facts"/> are.</summary>
internal sealed class Follower : Component
{
    private const float Pause = 1;

    private IFollows _sheet = null!;
    private object? _facts;
    private float _waited;

    public static void Add(SceneObject root, IFollows sheet) => root.Add<Follower>(follower => (follower._sheet, follower._facts) = (sheet, sheet.Facts));

    protected override void OnEnabled() => Screen.Resized += LookAtOnce;

    protected override void OnDisabled() => Screen.Resized -= LookAtOnce;

    /// <summary>Late: what lies on the old layout still hears of all that happens in this frame.</summary>
    protected override void OnLateFrame()
    {
        if ((_waited += StageClock.Delta) < Pause) return;
        _waited = 0;
        if (Get<JXDialog>() is not { IsOpenComplete: true, IsClosing: false } dialog || _sheet.Facts is var facts && Equals(facts, _facts)) return;
        _facts = facts;
        if (facts == null)
        {
            dialog.CloseDialog();
            return;
        }

        LeftAsItWas.LayOut(Object, _sheet.Layout());
    }

    /// <summary>A turned window may have room for more.</summary>
    private void LookAtOnce() => _waited = Pause;
}
