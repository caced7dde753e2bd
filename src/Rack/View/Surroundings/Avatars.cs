namespace CoreRack;

/// <summary>How the characters beside the board feel. What draws them listens for it.</summary>
public sealed class Avatars : RackPart
{
    public enum AvatarState
    {
        Idle = 0,
        Feed = 1,
        Lose = 2,
        Excited = 3,
        MinorWin = 4,
        MajorWin = 5,
        Spray = 6,
    }

    private static readonly string[] _animations = ["Idle", "Excited", "Sad", "Celebrate", "Feed", "Spray"];

    private readonly Dictionary<string, AvatarItem> _avatars = [];

    public static string GetAnimationName(AvatarState state) => state switch
    {
        AvatarState.Feed => "Feed",
        AvatarState.Lose => "Sad",
        AvatarState.Excited => "Excited",
        AvatarState.MinorWin or AvatarState.MajorWin => "Celebrate",
        AvatarState.Spray => "Spray",
        _ => "Idle",
    };

    public AvatarItem? GetAvatar(string? handle) => handle == null ? null : _avatars.GetValueOrDefault(handle);

    public void AddAvatar(string handle)
    {
        _avatars[handle] = new AvatarItem { _handle = handle };
        GotoState(handle, AvatarState.Idle, 0);
    }

    /// <summary>For so many seconds, or with 0 until the next state.</summary>
    public void GotoState(string? handle, AvatarState state, float duration, float particleStartDelay = 0)
    {
        if (string.IsNullOrEmpty(handle) || GetAvatar(handle) is not { } avatar) return;
        foreach (var animation in _animations) Notifications.RaiseChangeAnim(handle, animation, false, 0);
        Notifications.RaiseChangeAnim(handle, GetAnimationName(state), true, particleStartDelay);
        avatar._state.Reset(state);
        avatar._timeoutAge = duration;
    }

    /// <summary>Whoever still has something else to feel goes on with that.</summary>
    public void SetAll(AvatarState state)
    {
        foreach (var (handle, avatar) in _avatars)
            if (avatar._state.GetAge() >= avatar._timeoutAge) GotoState(handle, state, 0);
    }

    public void resetExcitedState()
    {
        foreach (var (handle, avatar) in _avatars)
            if (avatar._state.Get() == AvatarState.Excited) GotoState(handle, AvatarState.Idle, 0);
    }

    protected override void OnFrame()
    {
        foreach (var (handle, avatar) in _avatars)
        {
            if (avatar._timeoutAge <= 0 || avatar._state.GetAge() < avatar._timeoutAge) continue;
            GotoState(handle, AvatarState.Idle, 0);
            Notifications.RaiseAnimTimeout(handle);
        }
    }

    public sealed class AvatarItem
    {
        public string _handle = "";
        public readonly TimeValue<AvatarState> _state = new();
        public float _timeoutAge;
    }
}
