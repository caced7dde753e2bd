using System.Collections;

namespace CoreRack;

/// <summary>A friend comes beside the board and does his part.</summary>
/// <param name="Template">Who comes.</param>
/// <param name="Place">Where he stands, in cells.</param>
/// <param name="Action">Who has called him.</param>
/// <param name="Stay">So many seconds longer than the action needs.</param>
public sealed record FriendVisit(string Template, Vector2 Place, RackActionDrop Action, float Stay);

/// <summary>The wizard comes and gathers his sparks.</summary>
/// <param name="IsGood">Whether he helps.</param>
/// <param name="IsCalled">Several medals at once call him once.</param>
/// <param name="Longest">So many seconds at most.</param>
public sealed record WizardVisit(bool IsGood, Func<bool> IsCalled, float Longest);

/// <summary>The friends who come beside the board. Each is made once in a level, and shown again when he comes again.</summary>
[ShownOnBoard]
public sealed class FriendsBeside : RackPicture
{
    private const string Trigger = "trigger";
    private const string Hold = "hold";
    private const float LongestAnimation = 6;

    protected override void OnCreated()
    {
        rack.Signs.Plays<FriendVisit>(Visit);
        rack.Signs.Plays<WizardVisit>(Visit);
        rack.Signs.FriendExpected += Expect;
    }

    private void Expect(string template) => SetActiveChild(Find(template), false);

    /// <summary>Until the friend says that he is done; not for ever.</summary>
    private IEnumerator Visit(FriendVisit visit)
    {
        if (Find(visit.Template) is not { } friend) yield break;
        friend.LocalPosition = new Vector3(visit.Place, 0);
        if (friend.GetBelow<Animator>() is { } animator && !IsSimulating)
        {
            Notifications.RaiseOnRackActionDropAnimationStarted(visit.Action);
            animator.SetTrigger(Trigger);
            animator.SetBool(Hold, true);
            for (var time = 0f; animator.Exists() && animator.GetBool(Hold) && time < LongestAnimation; time += Time.deltaTime) yield return null;
            Notifications.RaiseOnRackActionDropAnimationEnded(visit.Action);
        }

        if (visit.Stay > 0) StartRoutine(Leave(friend, visit.Stay));
        else SetActiveChild(friend, false);
    }

    /// <summary>Until his sparks are ready.</summary>
    private IEnumerator Visit(WizardVisit visit)
    {
        if (Find(FriendTemplates.Folder + "Wizard") is not { } wizard) yield break;
        wizard.LocalPosition = new Vector3(rack.RackVisibleLeftColumnIndex, rack.RackVisibleBottomRowIndex, 0);
        var isReady = false;
        Notifications.AnimationStateBehaviorEvent += OnWizardExit;
        try
        {
            yield return null; // he hears calls from his first moment on
            if (visit.IsCalled())
            {
                Game3DAnimationController.SendEventWizardHead(visit.IsGood);
                Notifications.RaiseAudio(visit.IsGood ? "WizardGift" : "WizardMishap");
            }

            for (var time = 0f; !isReady && time < visit.Longest; time += Time.deltaTime) yield return null;
        }
        finally
        {
            Notifications.AnimationStateBehaviorEvent -= OnWizardExit;
            if (this.Exists()) StartRoutine(Leave(wizard, RackActionDrop.SecondsUntilGone));
        }

        void OnWizardExit(AnimationStateBehavior.EventIdentifier identifier, AnimationStateBehavior.EventType type) =>
            isReady |= identifier == AnimationStateBehavior.EventIdentifier.WizardExit;
    }

    private SceneObject? Find(string template)
    {
        if (template.Length == 0 || View.OrNull() is not { } view) return null;
        var name = template[(template.LastIndexOf('/') + 1)..];
        if (view._root.Child(name).OrNull() is { } known)
        {
            SetActiveChild(known, true);
            return known;
        }

        if (JXAssetManager.LoadPrefab(template)?.Copy(view._root) is not { } friend) return null;
        friend.Name = name;
        return friend;
    }

    private static IEnumerator Leave(SceneObject? friend, float delay)
    {
        yield return new WaitForSeconds(delay);
        // Called again meanwhile, he leaves after that.
        if (friend.Exists() && friend.GetBelow<Animator>() is { } animator && animator.GetBool(Hold)) yield break;
        SetActiveChild(friend, false);
    }

    private static void SetActiveChild(SceneObject? friend, bool isActive)
    {
        if (friend.Exists() && friend.Children is [var first, ..]) first.IsActive = isActive;
    }
}
