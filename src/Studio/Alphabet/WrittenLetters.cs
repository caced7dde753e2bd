namespace MarzelMatch.Studio.Alphabet;

/// <summary>Which letters are written: those of the languages that the game speaks in Latin letters, and the signs of its texts.</summary>
internal static class WrittenLetters
{
    private const string
        Signs = " !\"#$%&'()*+,-./0123456789:;<=>?@[\\]^_`{|}~",
        Plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz",
        Accented = "ÀÁÂÃÄÅÆÇÈÉÊËÌÍÎÏÐÑÒÓÔÕÖØÙÚÛÜÝÞßàáâãäåæçèéêëìíîïðñòóôõöøùúûüýþÿŒœŸŠšŽž",
        PolishAndTurkish = "ĄąĆćĘęŁłŃńŚśŹźŻżĞğİıŞş",
        Printed = "¡¿«»‹›‘’‚“”„–—…•·°ªº¹²³½¼¾×÷−±≈©®™§¶€£¥¢",
        Drawn = Arrows.Letters;

    public const string All = Signs + Plain + Accented + PolishAndTurkish + Printed + Drawn;

    /// <summary>What the largest figures need.</summary>
    public const string Figures = " +-−×/:.,%!?0123456789";
}
