/// <summary>The quest as a whole: its tasks know it, and each other apart. Their texts and their progress are found by that.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ProtoQuestValidator : DataValidatorAttribute;
