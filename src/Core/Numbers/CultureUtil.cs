using System.Globalization;

namespace Orvane.Core.Util;

public static class CultureUtil
{
    public static CultureInfo GetCultureInfo(string name) => CultureInfo.GetCultureInfo(name);
}
