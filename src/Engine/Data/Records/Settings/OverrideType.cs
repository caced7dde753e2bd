public enum OverrideType
{
    OverrideIdWithValue = 0,
    OverrideTypeWithValue = 1,
    MultiplyIdByModifier = 2,
    MultiplyTypeByModifier = 3,
}
