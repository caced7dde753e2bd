namespace MarzelMatch.Data.Exceptions;

/// <summary>Records of the game's data contradict each other.</summary>
public class InvalidDataException : Exception
{
    public InvalidDataException() { }

    public InvalidDataException(string message) : base(message) { }
}
