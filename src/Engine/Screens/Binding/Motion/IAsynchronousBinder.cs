/// <summary>A binder that takes its time.</summary>
public interface IAsynchronousBinder
{
    bool IsBindComplete { get; }
}
