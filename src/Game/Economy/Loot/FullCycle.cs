using System.Globalization;

/// <summary>The numbers below a limit in an order that looks like chance: each comes once before any comes again.</summary>
public class FullCycle
{
    public const int kDefaultDist = 1;

    private static Dictionary<string, List<int>> primeCache = [];

    private readonly int n;
    private readonly bool reshuffleAtLimit;
    private int prime;
    private int curr;
    private int useCount;

    /// <param name="useCount">How many were drawn already.</param>
    /// <param name="reshuffleAtLimit">The next round has an order of its own.</param>
    public FullCycle(int seed, int n, int useCount, bool reshuffleAtLimit = true)
    {
        this.n = n;
        this.useCount = useCount;
        this.reshuffleAtLimit = reshuffleAtLimit;
        var primes = GetPrimes(n);
        prime = primes[seed % primes.Count];
        curr = seed % n;
    }

    public int num => n;

    public int NextInt(int dist = kDefaultDist) => Draw(ref curr, ref useCount, ref prime, dist);

    /// <summary>What <see cref="NextInt"/> will say.</summary>
    public int PeekInt(int dist = kDefaultDist)
    {
        var (place, used, step) = (curr, useCount, prime);
        return Draw(ref place, ref used, ref step, dist);
    }

    /// <summary>The steps that lead through all numbers below the limit.</summary>
    public static List<int> GetPrimes(int n)
    {
        var key = n.ToString(CultureInfo.InvariantCulture);
        if (primeCache.TryGetValue(key, out var known)) return known;
        List<int> primes = [.. Enumerable.Range(n / 3 + 1, n - 1 - n / 3).Where(i => IsPrime(i) && n % i != 0)];
        if (primes.Count == 0) throw new InvalidOperationException("Bad prime in FullCycle");
        return primeCache[key] = primes;
    }

    public static bool IsPrime(int n)
    {
        var end = (int)(Math.Sqrt(n) + 1);
        for (var i = 2; i < end; i++)
            if (n % i == 0) return false;
        return true;
    }

    private int Draw(ref int place, ref int used, ref int step, int dist)
    {
        used += dist;
        if (used > n || used == n && reshuffleAtLimit)
        {
            place = (place + used / n) % n;
            used %= n;
            var primes = GetPrimes(n);
            step = primes[place % primes.Count];
        }

        return (place + step * used) % n;
    }
}
