public enum ESocketItemDependencyType
{
    Enable = 0,
    Disable = 1,
    Link = 2,
}
