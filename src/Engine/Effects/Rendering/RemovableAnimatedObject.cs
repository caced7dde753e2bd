/// <summary>Gives a surface another colour, for all objects that share it.</summary>
public sealed class RemovableAnimatedObject : Component
{
    public Color shiftedColor = Color.White;

    protected override void OnFirstRun()
    {
        if (Object.GetBelow<MeshRenderer>() is not { Mesh: var mesh }) return;
        mesh.Colors.Clear();
        mesh.Colors.AddRange(Enumerable.Repeat(shiftedColor, mesh.Vertices.Count));
    }
}
