/// <summary>What a clip hands over with a call.</summary>
public sealed record ClipEvent(int Index = 0, float Number = 0, string Text = "");
