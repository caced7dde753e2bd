/*
 * Names key commands as single values, selecting and clipboard ones included.
 */
namespace Stage;

/// <summary>The keys that widgets answer to.</summary>
public enum UiKey
{
    /// <summary>
    /// Zero, so an unset UiKey means none.
    /// </summary>
    None,
    Enter,
    Escape,
    Tab,
    BackTab,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Backspace,
    Delete,
    SelectLeft,
    SelectRight,
    SelectHome,
    SelectEnd,
    SelectAll,
    Copy,
    Cut,
    Paste,
}
