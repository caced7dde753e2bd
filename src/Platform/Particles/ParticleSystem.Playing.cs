using System.Numerics;

namespace Stage;

public sealed partial class ParticleSystem
{
    private static uint _seeds;

    private Particle[] _particles = [];
    private int _count;
    private float _time;
    private float _owed;
    private float _owedByWay;
    private Vector3 _lastPlace;
    private uint _chance;
    private bool _isStarted;

    /// <summary>Seconds since it began, within its duration if it loops.</summary>
    public float Time
    {
        get => _time;
        set => _time = value;
    }

    public int ParticleCount => _count;

    public bool IsPaused { get; private set; }

    /// <summary>It makes particles, or its last ones still live.</summary>
    public bool IsPlaying => _isStarted && !IsPaused;

    public bool IsStopped => !_isStarted;

    public bool IsAlive(bool withThoseBelow = true)
    {
        if (_isStarted || _count > 0) return true;
        if (!withThoseBelow) return false;
        foreach (var child in Object.Children)
            if (child.GetBelow<ParticleSystem>() is { } below && below.IsAlive()) return true;
        return false;
    }

    /// <summary>Starts it, or goes on after a pause.</summary>
    public void Play(bool withThoseBelow = true)
    {
        if (!_isStarted) Restart();
        (_isStarted, IsPaused) = (true, false);
        if (withThoseBelow) EachBelow(static s => s.Play(false));
    }

    /// <summary>No new ones from now on; those that fly live to their end, unless they are cleared.</summary>
    public void Stop(bool withThoseBelow = true, bool clears = false)
    {
        _time = float.PositiveInfinity;
        IsPaused = false;
        if (clears) Clear(false);
        if (_count == 0) _isStarted = false;
        if (withThoseBelow) EachBelow(clears ? static s => s.Stop(false, true) : static s => s.Stop(false));
    }

    public void Pause(bool withThoseBelow = true)
    {
        IsPaused = true;
        if (withThoseBelow) EachBelow(static s => s.Pause(false));
    }

    /// <summary>Takes away all that fly.</summary>
    public void Clear(bool withThoseBelow = true)
    {
        _count = 0;
        if (withThoseBelow) EachBelow(static s => s.Clear(false));
    }

    /// <summary>Lives through that many seconds at once, and then stands still until it is played.</summary>
    public void Simulate(float seconds, bool withThoseBelow = true, bool restarts = true)
    {
        if (restarts)
        {
            _count = 0;
            Restart();
        }

        (_isStarted, IsPaused) = (true, true);
        for (var left = seconds; left > 0; left -= StageClock.DefaultStep) Advance(MathF.Min(left, StageClock.DefaultStep));
        if (!withThoseBelow) return;
        foreach (var system in Object.AllBelow<ParticleSystem>())
            if (system != this) system.Simulate(seconds, false, restarts);
    }

    /// <summary>That many at once, whatever its settings say about when.</summary>
    public void Emit(int count)
    {
        if (_chance == 0) Restart();
        _isStarted = true;
        for (var i = 0; i < count; i++) Emit();
    }

    protected override void OnEnabled()
    {
        _lastPlace = Object.Position;
        if (PlaysAtOnce) Play(false);
    }

    protected override void OnDisabled()
    {
        _count = 0;
        _isStarted = false;
    }

    protected internal override void OnFrame()
    {
        if (!_isStarted || IsPaused) return;
        Advance(StageClock.Delta);
        if (_count > 0 || _time < Delay + Duration || Loops && _time < float.PositiveInfinity) return;
        _isStarted = false;
        if (StopAction == StopAction.Destroy) Object.Destroy();
        else if (StopAction == StopAction.SwitchOff) Object.IsActive = false;
    }

    private void EachBelow(Action<ParticleSystem> call)
    {
        foreach (var child in Object.Children) Visit(child, call);

        static void Visit(SceneObject thing, Action<ParticleSystem> call)
        {
            if (!thing.IsActive) return;
            if (thing.Get<ParticleSystem>() is { } system) call(system);
            foreach (var child in thing.Children) Visit(child, call);
        }
    }

    private void Restart()
    {
        _time = _owed = _owedByWay = 0;
        _lastPlace = Object.Position;
        _chance = (Seed != 0 ? Seed : ++_seeds) * 2654435769u | 1;
    }

    private void Advance(float seconds)
    {
        Move(seconds);
        var before = _time;
        _time += seconds;
        if (float.IsPositiveInfinity(_time)) return;
        var place = Object.Position;
        var way = Vector3.Distance(place, _lastPlace);
        _lastPlace = place;
        if (_time <= Delay) return;
        if (Emits && (Loops || before < Delay + Duration))
        {
            _owed += Rate * seconds;
            _owedByWay += RatePerUnit * way;
            for (; _owed >= 1; _owed--) Emit();
            for (; _owedByWay >= 1; _owedByWay--) Emit();
            EmitBursts(before, _time);
        }

        if (!Loops || _time < Delay + Duration) return;
        _time -= MathF.Max(Duration, seconds);
        if (Emits) EmitBursts(Delay, _time); // of the new round, up to now
    }

    private void EmitBursts(float from, float to)
    {
        foreach (var burst in Bursts)
            if (Delay + burst.Time >= from && Delay + burst.Time < to)
                for (var i = (int)MathF.Round(burst.Count.At(Chance())); i > 0; i--) Emit();
    }

    /// <summary>They keep their order, so that none jumps in front of another when an older one dies.</summary>
    private void Move(float seconds)
    {
        var pull = new Vector3(Gravity, 0) * seconds;
        var kept = MathF.Max(0, 1 - Drag * seconds);
        var left = 0;
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Motion = (particle.Motion + pull) * kept;
            particle.Place += particle.Motion * seconds;
            particle.Turn += particle.Spin * seconds;
            if (left != i) _particles[left] = particle;
            left++;
        }

        _count = left;
    }

    private void Emit()
    {
        if (_count >= MostParticles) return;
        if (_count == _particles.Length) Array.Resize(ref _particles, Math.Min(MostParticles, Math.Max(16, _count * 2)));
        var angle = Chance() * MathF.Tau;
        var (sine, cosine) = MathF.SinCos(angle);
        var round = new Vector2(cosine, sine);
        var start = Shape switch
        {
            EmitterShape.Disc => round * MathF.Sqrt(Chance()),
            EmitterShape.Ring => round,
            EmitterShape.Box => new(Chance() * 2 - 1, Chance() * 2 - 1),
            _ => Vector2.Zero,
        } * ShapeSize / 2;
        if (Spread < 360 || Shape is EmitterShape.Point or EmitterShape.Box)
        {
            (sine, cosine) = MathF.SinCos((Direction + (Chance() - .5f) * Spread) * (MathF.PI / 180));
            round = new(cosine, sine);
        }

        var particle = new Particle
        {
            Place = new(start, 0), Motion = new(round * Speed.At(Chance()), 0), Life = Lifetime.At(Chance()), Size = Size.At(Chance()),
            Turn = Turn.At(Chance()) * (MathF.PI / 180), Spin = Spin.At(Chance()) * (MathF.PI / 180),
            Ink = OtherColor is { } other ? Vector4.Lerp(StartColor, other, Chance()) : StartColor,
        };
        if (StaysInWorld)
        {
            var matrix = Object.WorldMatrix;
            particle.Place = Vector3.Transform(particle.Place, matrix);
            particle.Motion = Vector3.TransformNormal(particle.Motion, matrix);
            particle.Size *= Vector3.TransformNormal(Vector3.UnitY, matrix).Length();
        }

        _particles[_count++] = particle;
    }

    private float Chance()
    {
        _chance ^= _chance << 13;
        _chance ^= _chance >> 17;
        _chance ^= _chance << 5;
        return (_chance >> 8) * (1f / (1 << 24));
    }

    private struct Particle
    {
        public Vector3 Place, Motion;
        public Vector4 Ink;
        public float Age, Life, Size, Turn, Spin;
    }
}
