using System.Collections;

/// <summary>What somebody says who was tapped. It goes with him, and is gone when its animation has played.</summary>
public sealed class EmojiTapBubble : ViewModelBase
{
    private readonly RoutineHandle _life = new();
    private EmojiTapData? _emoji;

    /// <summary>The name of a picture, or the key of a sentence.</summary>
    public string Action => _emoji?.SpriteId ?? "";

    /// <summary>Empty if it is a picture.</summary>
    public string Words => Action.Length == 0 || PictureAtlas.Look(Action) != null ? "" : QLoc.T("Dialogs", Action);

    public void SetEmojiTapData(EmojiTapData emoji, SceneObject target)
    {
        _emoji = emoji;
        NotifyPropertyChanged(nameof(Action));
        NotifyPropertyChanged(nameof(Words));
        if (emoji.SoundId.Length > 0) JXSoundManager.Instance.OrNull()?.PlaySoundEvent(emoji.SoundId, target);
    }

    public void SetFollowTarget(SceneObject target, float offsetX, float offsetY)
    {
        var follower = Get<JXUIFollowTarget>() ?? Object.Add<JXUIFollowTarget>(added => added.Target = target);
        (follower.CustomCamera, follower.CullingEnabled, follower.UIOffset) = (RoomCameraManager.Instance.OrNull()?.MyCamera, false, new(offsetX, offsetY));
        follower.Target = target;
        _life.Start(Live(), this);
    }

    private IEnumerator Live()
    {
        while (Object.GetBelow<Animator>() is { NormalizedTime: < 1 }) yield return null;
        Object.Destroy();
    }
}
