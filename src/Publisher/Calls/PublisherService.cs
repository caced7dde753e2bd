namespace Orvane.Publishing;

/// <summary>One area of what the publisher does, with its own tables and calls.</summary>
public abstract class PublisherService
{
    /// <summary>What makes its tables, if they aren't there; empty for none.</summary>
    public virtual string Tables => "";

    /// <summary>What older files lack in these tables.</summary>
    internal virtual void Prepare(Database database)
    {
    }

    public abstract void AddRoutes(Routes routes);

    /// <summary>Where it keeps something of a player.</summary>
    internal virtual PersonalTable[] Personal => [];

    /// <summary>A player is to be deleted: takes leave of those who count on him. What <see cref="Personal"/> names goes by itself.</summary>
    internal virtual void Forget(Call call)
    {
    }
}
