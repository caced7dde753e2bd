/// <summary>Says what a level asks for, while its board already lies there.</summary>
public partial class LevelLoadToaster : Component;
