using System.Collections;

/// <summary>What somebody says who was tapped. It goes with him, and is gone when its animation has played.</summary>
public sealed class EmojiTapBubble : ViewModelBase
{
    private const float FromEdge = 14, Corner = 34;

    private readonly RoutineHandle _life = new();
    private EmojiTapData? _emoji;

    /// <summary>Of whom the player meets.</summary>
    public string Name => IsIntroduction ? QLoc.T("Dialogs", _emoji!.NameKey) : "";

    public bool IsIntroduction => _emoji is { NameKey.Length: > 0 };

    /// <summary>The name of a picture, or the key of a sentence.</summary>
    public string Action => _emoji?.SpriteId ?? "";

    /// <summary>Empty if it is a picture.</summary>
    public string Words => Action.Length == 0 || PictureAtlas.Look(Action) != null ? "" : QLoc.T("Dialogs", Action);

    public void SetEmojiTapData(EmojiTapData emoji, SceneObject target)
    {
        _emoji = emoji;
        NotifyAllPropertiesChanged();
        if (emoji.SoundId.Length > 0) JXSoundManager.Instance.OrNull()?.PlaySoundEvent(emoji.SoundId, target);
    }

    public void SetFollowTarget(SceneObject target, float offsetX, float offsetY)
    {
        var follower = Get<JXUIFollowTarget>() ?? Object.Add<JXUIFollowTarget>(added => added.Target = target);
        (follower.CustomCamera, follower.CullingEnabled, follower.UIOffset) = (RoomCameraManager.Instance.OrNull()?.MyCamera, false, new(offsetX, offsetY));
        (follower.Target, follower.AfterLateUpdateAction) = (target, Place);
        _life.Start(Live(), this);
    }

    /// <summary>However near the window's edge he stands, one can read it. It has its place before it has grown to its size.</summary>
    private void Place()
    {
        if (Object.Child("Words") is not { } sheet || sheet.Get<Box>() is not { Size: { X: > 0 } size } box) return;
        var paper = Rect.Around((Object.LocalPosition + sheet.LocalPosition).AsVector2() + (new Vector2(.5f) - box.Pivot.Share()) * size, size);
        var way = InSight.FindWay(InSight.Window(FromEdge), Get<JXUIFollowTarget>()?.Target.OrNull()?.GetAbove<InSight>()?.Object, paper);
        Object.LocalPosition += new Vector3(way, 0);
        var (tail, most) = (sheet.Children[^1], size.X / 2 - Corner);
        tail.LocalPosition = tail.LocalPosition with { X = Math.Clamp(-way.X, -most, most) };
    }

    private IEnumerator Live()
    {
        while (Object.GetBelow<Animator>() is { NormalizedTime: < 1 }) yield return null;
        Object.Destroy();
    }
}
