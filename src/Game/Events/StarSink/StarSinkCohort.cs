/// <summary>What a painting day offers, by how far the player has come. The numbers are saved, and stand in the names of settings.</summary>
public enum StarSinkCohort
{
    None = 0,

    /// <summary>The rooms still have drawings: they are coloured in.</summary>
    Cohort1 = 1,

    /// <summary>The house is done, the workshop is young: something is promised for its next levels.</summary>
    Cohort2 = 2,

    /// <summary>The orders on the board are served.</summary>
    Cohort3 = 3,

    /// <summary>The same, with cogwheels for the gadgets.</summary>
    Cohort4 = 4,
}
