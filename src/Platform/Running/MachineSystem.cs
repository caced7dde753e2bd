namespace Stage;

public enum MachineSystem
{
    Windows,
    MacOS,
    Linux,
}
