namespace CoreRack;

/// <summary>Where a board stands while its level is played.</summary>
public interface ILevelStage
{
    SceneObject Object { get; }
    SceneObject? ViewRoot { get; }
    Camera? Game3DCamera { get; }

    void InitViewRootTransform(float scale);

    /// <summary>Who stands beside the board comes...</summary>
    void ShowSurroundings();

    /// <summary>...and moves with it.</summary>
    void MoveSurroundings(Vector2 offset);

    void OnReadyToMove();
}
