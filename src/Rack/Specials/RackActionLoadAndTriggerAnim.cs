using System.Collections;

namespace CoreRack;

/// <summary>Plays a small scene over the board. It is kept, hidden, for the next time.</summary>
public sealed class RackActionLoadAndTriggerAnim : RackAction
{
    private LoadAndTriggerAnimContext? animContext;

    public static RackActionLoadAndTriggerAnim? QueueAction(Rack rack, RackAction? parentAction, LoadAndTriggerAnimContext context) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionLoadAndTriggerAnim>(parentAction, context);

    public override void InitParams(object?[] args) => animContext = args.Length > 0 ? args[0] as LoadAndTriggerAnimContext : null;

    protected override IEnumerator DoAction()
    {
        if (animContext != null) yield return Play(rack, animContext);
        OnActionComplete();
    }

    /// <summary>Until it has said that it is over.</summary>
    public static IEnumerator Play(Rack rack, LoadAndTriggerAnimContext context)
    {
        if (rack.DisableGraphics || LoadAnimation(rack, context.TemplatePath) is not { } scene) yield break;
        scene.LocalPosition = context.LocalPos;
        yield return PlayAnimation(scene.GetBelow<Animator>(true), context.AnimTimeOut);
        rack.OrNull()?.ActionManager.StartRoutine(DeactivateChild(scene, context.DeactivateXformDelay));
    }

    private static SceneObject? LoadAnimation(Rack rack, string path)
    {
        if (!rack.RackView.Exists()) return null;
        var root = rack.RackView._root;
        var name = path[(path.LastIndexOf('/') + 1)..];
        if (root.Find(name) is { } played)
        {
            SetActiveChild(played, true);
            return played;
        }

        var scene = Templates.Find(path)?.Copy(root);
        if (scene.Exists()) scene.Name = name;
        return scene;
    }

    private static IEnumerator PlayAnimation(Animator? animator, float timeOut)
    {
        if (!animator.Exists()) yield break;
        animator.SetTrigger(LoadAndTriggerAnimContext.TriggerID);
        animator.SetBool(LoadAndTriggerAnimContext.HoldID, true);
        for (var time = 0f; time < timeOut && animator.Exists() && animator.GetBool(LoadAndTriggerAnimContext.HoldID); time += Time.deltaTime) yield return null;
    }

    private static IEnumerator DeactivateChild(SceneObject scene, float delay)
    {
        yield return new WaitForSeconds(delay);
        if (scene.Exists() && scene.GetBelow<Animator>(true) is { } animator && animator.GetBool(LoadAndTriggerAnimContext.HoldID)) yield break; // it plays again
        SetActiveChild(scene, false);
    }

    private static void SetActiveChild(SceneObject scene, bool isActive)
    {
        if (scene.Exists() && scene.Children.Count > 0) scene.Children[0].IsActive = isActive;
    }
}
