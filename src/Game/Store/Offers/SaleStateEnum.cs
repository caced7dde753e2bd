public enum SaleStateEnum
{
    saleNone = 0,

    /// <summary>Up to three packages in a dialog of their own, each once.</summary>
    saleSpecialOffer = 1,

    /// <summary>The packages of one of the store's tabs.</summary>
    saleTakeOver = 2,
}
