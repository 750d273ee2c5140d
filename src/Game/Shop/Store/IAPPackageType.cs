/*
 * Names the kinds of product in the catalogue: IAPConfig.GetSKU looks up the first row of a kind,
 * and IAPManager passes the name along with each amount it pays.
 */
namespace Qel.Shop;

/// <summary>All that is sold for money.</summary>
enum IAPPackageType
{
    /// <summary>
    /// None is -1, so counting goes on from 0: GemPack_01 is 0, GemPack_06 is 5 and StarterPack 6.
    /// An entry put in between shifts the numbers of those after it.
    /// </summary>
    None = -1, GemPack_01, GemPack_02, GemPack_03, GemPack_04, GemPack_05, GemPack_06,
    StarterPack, RemoveAdsPack, KelvraPass,
    DailyOffer_Free_01, DailyOffer_Free_02, DailyOffer_Free_03, DailyOffer_Paid_01, DailyOffer_Paid_02, DailyOffer_Paid_03,
    BeanstalkDoubleSpeedPack, BeanstalkPiggyPack, GoldVault_01, GoldVault_02, GoldVault_03,
    TreasureTrail_01, TreasureTrail_02, TreasureTrail_03, TreasureTrail_04, TreasureTrail_05, BeanstalkDoubleReward,
    CaravanStarterPack, CaravanTrail_01, CaravanTrail_02, CaravanTrail_03, CaravanTrail_04, CaravanTrail_05, CaravanPass,
    VipCard, MinerStarterPack, MinerOffer,
    MinerDailyOffer_Free_01, MinerDailyOffer_Free_02, MinerDailyOffer_Free_03, MinerDailyOffer_Paid_01, MinerDailyOffer_Paid_02, MinerDailyOffer_Paid_03,
    MinerPass, FiestaVault_01, FiestaVault_02, FiestaVault_03, FiestaStarterPack, FiestaPass,
}
