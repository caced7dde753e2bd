namespace CoreRack;

/// <summary>The boots of a crate step while it moves. When the player's line joins a pair, both are all joy.</summary>
internal sealed class CrateBoots : RackPart
{
    private const float StepTime = .1f;

    private Picture? _standing;
    private Vector3 _place;
    private float _walked;

    public SpriteRenderer Body = null!;
    public Picture[] Steps = [];
    public Picture? Ready;

    private bool IsPairJoined => rack.OrNull()?.Selection is { Count: > 1, Last.isPieceMovableDragger: true };

    protected override void OnFirstRun() => (_standing, _place) = (Body.Picture, Object.Position);

    protected override void OnLateFrame()
    {
        var isWalking = Object.Position != _place;
        _place = Object.Position;
        _walked = isWalking ? _walked + StageClock.Delta : 0;
        var picture = isWalking ? Steps[(int)(_walked / StepTime) % Steps.Length] : IsPairJoined ? Ready : _standing;
        if (Body.Picture != picture) Body.Picture = picture;
    }
}
