using Stage;

namespace TinyTweenSystem;

/// <summary>Steps all tweens once a frame. One stands on a long-lived object; without it none moves.</summary>
public sealed class TinyTweenManager : Component
{
    private static TinyTweenManager? _instance;

    private readonly List<TinyTween> _tweenList = [];
    private readonly List<TinyTween> _tweensToRemove = [];
    private readonly List<TinyTween> _tweenListCopy = [];

    public static TinyTweenManager? Instance => _instance.OrNull();

    public void RegisterTween(TinyTween tween) => _tweenList.Add(tween);

    public void KillTween(TinyTween tween) => _tweenList.Remove(tween);

    /// <summary>Drops whatever moves the object, without completing it.</summary>
    public void KillTweensAssociatedToObject(object owner)
    {
        for (var i = _tweenList.Count - 1; i >= 0; i--)
        {
            var tween = _tweenList[i];
            if (tween.OwnerObject != owner) continue;
            tween.ObjectWasDestroyed();
            _tweenList.RemoveAt(i);
        }
    }

    protected override void OnCreated()
    {
        _instance = this;
        _tweenList.Clear();
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    protected internal override void OnFrame()
    {
        if (_tweenList.Count == 0) return;
        _tweensToRemove.Clear();
        _tweenListCopy.Clear();
        _tweenListCopy.AddRange(_tweenList); // a tween's calls may begin and end others
        foreach (var tween in _tweenListCopy)
            if (IsTargetGone(tween) || HasFinished(tween)) _tweensToRemove.Add(tween);
        foreach (var tween in _tweensToRemove)
        {
            tween.ObjectWasDestroyed();
            _tweenList.Remove(tween);
        }

        _tweensToRemove.Clear();
        _tweenListCopy.Clear();
    }

    private static bool IsTargetGone(TinyTween tween) => tween.TargetObject is SceneNode node && !node.Exists();

    private static bool HasFinished(TinyTween tween)
    {
        try { return tween.DoUpdate(); }
        catch (Exception error)
        {
            StageLog.Error($"A tween of {tween.TargetObject} failed and was ended", error);
            return true;
        }
    }
}
