/// <summary>The plus signs between the goals of a recipe: together they make what the level is about.</summary>
public sealed class RecipeSigns : Component
{
    public SceneObject[] plusSigns = [];

    public void SetSigns(int ingredients)
    {
        foreach (var sign in plusSigns.Take(ingredients - 1)) sign.IsActive = true;
    }
}
