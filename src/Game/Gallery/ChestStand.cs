using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;

namespace Qel.Gallery;

/// <summary>Gives the made-up player of a stand chests, elders and gods that work.</summary>
static class ChestStand
{
    extension(Stand stand)
    {
        /// <param name="met">How many elders he knows. Some have joined, some have cards waiting.</param>
        public ElderConfig WithChests(int met = 0)
        {
            stand.Bind(new StageVariantsConfig());
            stand.Bind(stand.Prepared(new GachaUtilities(Game.Current)));
            Component[] services = [new RewardGranter(), new ChestRewards(), new ChestCounter(), new ChestPresenter(), new ElderCouncil()];
            foreach (var service in services) stand.Bind(stand.Add(service));
            var elders = Game.Current.Lasting.Scope.Get<ElderConfig>();
            var player = stand.Player;
            player.Gem = 250;
            player.Gold = 5000;
            player.HasUnlockedShop = true;
            foreach (var (number, elder) in elders.Collection.Where(elder => elder.TargetMapType == MapType.Normal).Take(met).Index())
            {
                player.CardPools.GachaPool.AvailableStages.Add(elder.StageType);
                if (number % 3 == 2) player.UpgradeElder(elder.Id, 1 + number % 5);
                player.AddElderCard(elder.Id, number % 4, TokenChangeSource.Unknown);
                player.CardPools.UpdateGachaPool(elder.StageType);
            }
            return elders;
        }

        /// <param name="cards">The cards of each god within reach. The player has spent what he could.</param>
        public PantheonManager WithGods(int worlds, int cards)
        {
            var pantheon = stand.Add(new PantheonManager());
            stand.Bind(pantheon);
            stand.Player.HighestUnlockedWorld = worlds - 1;
            stand.Player.Gem = 5000;
            foreach (var god in pantheon.Members.Where(pantheon.FitUnlock))
            {
                stand.Player.Gods.AddItemPantheonRelic(god.Id, cards);
                while (pantheon.Upgrade(god)) stand.Player.Gods.NoteSeen(god.Id);
            }
            return pantheon;
        }
    }
}
