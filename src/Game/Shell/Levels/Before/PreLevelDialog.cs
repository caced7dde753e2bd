/// <summary>A level before it is played: what it asks for, and what the player may take along.</summary>
public partial class PreLevelDialog : Component;
