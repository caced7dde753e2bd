/// <summary>The plus signs between the goals of a recipe: together they make what the level is about.</summary>
public sealed class RecipeSigns : Component
{
    public SceneObject[] plusSigns = [];

    public void SetSigns(int ingredients)
    {
        for (var i = 0; i < plusSigns.Length; i++) plusSigns[i].IsActive = i < ingredients - 1;
    }
}
