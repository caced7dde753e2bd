namespace MarzelMatch.DLC.Exceptions;

/// <summary>Content is missing that can't be had now.</summary>
public class OfflineException : Exception;

/// <summary>The player has gone on to something else while it was on its way: nothing opens for it any more.</summary>
public class NotAwaitedException : Exception;

/// <summary>Content is missing, and there is no room for it.</summary>
public class OutOfStorageException(long bytesRequired) : Exception
{
    public long BytesRequired { get; } = bytesRequired;
}

/// <summary>The content is here, but only a game that starts anew can read it.</summary>
public class RestartRequiredException : Exception;
