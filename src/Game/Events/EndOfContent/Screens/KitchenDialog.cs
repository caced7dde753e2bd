/// <summary>A sheet at which the player stands in the kitchen: its music plays, and every second something may have changed there.</summary>
public abstract class KitchenDialog(EndOfContentFeatureManager recipes) : ModalDialog, IHidesHud
{
    protected EndOfContentFeatureManager Recipes { get; } = recipes;

    protected EOCRecipeProgressManager Recipe => Recipes.RecipeProgressManager;

    /// <summary>As it is counted.</summary>
    protected abstract string StatName { get; }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        this.CountAs(StatName, $"{Recipe.CurrentTier}", Recipes.BoxManager.ActiveItem?.Id, $"{Recipes.LevelNumber}");
        Object.Add<ChangeMusicZoneID>(static music => music.MusicZoneID = "eoc");
        CallEvery(0, 1, ShowTime);
        ShowTime();
    }

    protected abstract void ShowTime();

    protected void Track(string what) => Recipes.LogEOCDialogStats(StatName, what);

    /// <summary>Once, however many buttons are pressed together.</summary>
    protected void Leave(Action next)
    {
        if (!Object.Exists()) return;
        Dialogs.Close(this, immediately: true);
        next();
    }
}
