/// <summary>Somebody who comes into a room and leaves it again.</summary>
public abstract class RoomEntityObject : Component, IDespawnEntity
{
    public virtual int DespawnPriority { get; set; }

    public virtual bool Preferred { get; set; }

    /// <summary>Which of his kind he is: an animal's species.</summary>
    public virtual string TypeId { get; set; } = "";

    public abstract bool CanDespawn();

    public abstract void DespawnEntity();
}
