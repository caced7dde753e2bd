/// <summary>For the states of <see cref="PlainEventKind{TContext}"/>.</summary>
public interface IPlainEvent
{
    /// <summary>Whether it opened.</summary>
    bool ShowEventMainDialog();

    /// <summary>Its time is up.</summary>
    void End();
}
