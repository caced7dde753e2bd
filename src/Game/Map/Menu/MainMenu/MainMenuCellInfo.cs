/// <summary>An entry of the menu beside the map.</summary>
/// <param name="menuItemLocKey">The key of its text, which also says what it does.</param>
public sealed record MainMenuCellInfo(string mainMenuID, string menuItemLocKey, string spriteName);
