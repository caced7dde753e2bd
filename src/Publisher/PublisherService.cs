namespace Orvane.Publishing;

/// <summary>One area of what the publisher does, with its own tables and calls.</summary>
public abstract class PublisherService
{
    /// <summary>What makes its tables, if they aren't there; empty for none.</summary>
    public virtual string Tables => "";

    public abstract void AddRoutes(Routes routes);
}
