namespace CoreRack;

/// <summary>In this state all particles below the animator begin.</summary>
internal sealed class PlaysParticles : StateBehavior
{
    protected override void OnEntered(Animator animator)
    {
        foreach (var particles in animator.Object.AllBelow<ParticleSystem>()) particles.Play();
    }
}
