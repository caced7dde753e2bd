/*
 * Declares a type without members; a board holds it in _settings.
 */
namespace CoreRack;

public sealed class RackSettings;
