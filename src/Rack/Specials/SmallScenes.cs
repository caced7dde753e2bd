/*
 * Plays a scene from a template at a given place and hides it afterwards. Play gets the scene from
 * Find, which reuses an earlier copy or makes one, then triggers its animator and waits until the
 * hold flag drops or time runs out. Hide then runs as a routine of its own.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Small scenes that are played over the board. Each is kept, hidden, for the next time.</summary>
[ShownOnBoard]
public sealed class SmallScenes : RackPicture
{
    protected override void OnCreated() => rack.Signs.Plays<LoadAndTriggerAnimContext>(Play);

    private IEnumerator Play(LoadAndTriggerAnimContext context)
    {
        if (Find(context.TemplatePath) is not { } scene) yield break;
        scene.LocalPosition = context.LocalPos;
        if (scene.GetBelow<Animator>(true) is { } animator)
        {
            animator.SetTrigger(LoadAndTriggerAnimContext.TriggerID);
            animator.SetBool(LoadAndTriggerAnimContext.HoldID, true);
            for (var time = 0f; time < context.AnimTimeOut && animator.Exists() && animator.GetBool(LoadAndTriggerAnimContext.HoldID); time += Time.deltaTime)
                yield return null;
        }

        if (this.Exists()) StartRoutine(Hide(scene, context.DeactivateXformDelay));
    }

    private SceneObject? Find(string path)
    {
        // "a/b/c" gives "c", and a path without a slash is used whole. Paths with the same last
        // part share one scene.
        var name = path[(path.LastIndexOf('/') + 1)..];
        if (Object.Child(name).OrNull() is { } played)
        {
            SetActiveChild(played, true);
            return played;
        }

        var scene = Templates.Find(path)?.Copy(Object);
        if (scene.Exists()) scene.Name = name;
        return scene;
    }

    private static IEnumerator Hide(SceneObject scene, float delay)
    {
        // The scene may be started again during this wait, so the hold flag is read afterwards.
        yield return new WaitForSeconds(delay);
        // It plays again
        if (scene.Exists() && scene.GetBelow<Animator>(true) is { } animator && animator.GetBool(LoadAndTriggerAnimContext.HoldID)) yield break;
        SetActiveChild(scene, false);
    }

    /// <summary>
    /// Switches the first child; the scene object itself stays as it is.
    /// </summary>
    private static void SetActiveChild(SceneObject scene, bool isActive)
    {
        if (scene.Exists() && scene.Children.Count > 0) scene.Children[0].IsActive = isActive;
    }
}
