namespace Orvane.Glenmark;

public interface IGraphable
{
    IEnumerable<string> GetContainers();
    IEnumerable<string> GetDependencies(string container);
}
