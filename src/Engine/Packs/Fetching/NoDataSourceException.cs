namespace Orvane.Glenmark.DLC;

/// <summary>The file is neither beside the program nor on the content network.</summary>
public class NoDataSourceException(string message) : IOException(message);
