/// <summary>The four machines in the house, by their numbers.</summary>
public enum MachineNames
{
    Machine0Marvelicious = 0,
    Machine1Jawbreaker = 1,
    Machine2FizzySoda = 2,
    Machine3CandyReactor = 3,
}
