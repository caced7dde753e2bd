/// <summary>What its clips call while they play: other characters, sounds and particles, each by its number in the lists here.</summary>
public sealed partial class Game3DAnimationController
{
    private const float Behind = 0.1f;

    private SceneObject?[] _playingRackParticles = [];

    public ParticleSystem?[] Particles { get; set; } = [];

    /// <summary>The board's own effects. If there are any, they take the place of <see cref="Particles"/>.</summary>
    public RackParticle.PoolType[] RackParticles { get; set; } = [];

    public Animator?[] TargetedAnimators { get; set; } = [];

    public string[] SoundFiles { get; set; } = [];

    public bool UseRackParticles => RackParticles.Length > 0;

    public void AddPFX(int index, ParticleSystem particles)
    {
        Particles[index] = particles;
        particles.Emits = false;
    }

    public void IncrementCounter(ClipEvent call)
    {
        if (call.Text != "" && _animator.Exists()) _animator.SetInteger(call.Text, _animator.GetInteger(call.Text) + call.Index);
    }

    public void PFXPlay(int index)
    {
        if (UseRackParticles)
        {
            if (index < 0 || index >= RackParticles.Length || _playingRackParticles[index].Exists()) return;
            _playingRackParticles[index] = rack.RackView.OrNull()?.Particle.OrNull()?.Play(RackParticles[index], Object, null, Behind);
        }
        else if (ParticlesAt(index) is { } particles)
        {
            particles.Object.IsActive = true;
            particles.Emits = true;
            particles.Play();
        }
    }

    private ParticleSystem? ParticlesAt(int index) => index >= 0 && index < Particles.Length ? Particles[index].OrNull() : null;
}
