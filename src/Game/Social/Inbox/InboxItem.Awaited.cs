/// <summary>
/// Declares the type by name alone, with no members in its body.
/// </summary>
public class InboxItem;
