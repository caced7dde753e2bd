// What the HUD asks of the game around it and isn't built yet: each answers as if it weren't there. Whoever builds one deletes it here.

public static class AwaitedOfHud
{
    extension(RackView view)
    {
        public Vector3 ConvertRackCoordToViewport(Vector2 coord) =>
            view.GameCamera.Exists() ? view.GameCamera.WorldToViewport(view._root.ToWorld(new Vector3(coord, 0))) : new(.5f, .5f, 0);
    }

    extension(LevelLoadToaster toaster)
    {
        public void Setup() { }
    }

    extension(GoalPresentationManager manager)
    {
        public IReadOnlyList<GoalPresentationManager.GoalInfo> goalInfos => [];
        public void RepositionGoalsInGrid(SceneObject? container, Grid? grid, Panel? panel, SceneObject[] collectors) => grid.OrNull()?.Reposition();
    }
}

public class PowerupCellV2 : Component
{
    public int PowerUpCellIndex;
    public void OnPowerUpPressed() => StageLog.Warning("Power-ups can't be used yet");
}

public class PowerUpInfoDialog : ModalDialog;
