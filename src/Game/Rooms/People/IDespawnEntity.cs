/// <summary>Somebody whom a room can take back when it needs his place for another.</summary>
public interface IDespawnEntity
{
    /// <summary>The higher, the sooner.</summary>
    int DespawnPriority { get; set; }

    /// <summary>A request that isn't preferred itself can't take him.</summary>
    bool Preferred { get; set; }

    bool CanDespawn();

    void DespawnEntity();
}
