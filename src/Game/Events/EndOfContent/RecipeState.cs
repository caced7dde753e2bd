/// <summary>How far somebody is with the recipes.</summary>
public enum RecipeState
{
    /// <summary>There are levels of the journey to play.</summary>
    Inactive,

    /// <summary>Only a few are left: it smells of something.</summary>
    Teaser,
    Active,

    /// <summary>A course is done, and he hasn't tasted it yet.</summary>
    Reward,

    /// <summary>The last one cools before the next begins.</summary>
    Cooldown,

    /// <summary>It's a new week, and he hasn't heard of it yet.</summary>
    Rollover,
}
