public static class JXFileManager
{
    /// <exception cref="IOException">The source is missing, or something stands at the destination already.</exception>
    public static void Move(string source, string destination) => File.Move(source, destination);
}
