public interface IOrientationChanged
{
    void OnOrientationChanged();
}
