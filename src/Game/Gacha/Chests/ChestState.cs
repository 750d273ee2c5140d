using Qel.Data;

namespace Qel.Gacha;

/// <summary>What the player's state tells of chests.</summary>
static class ChestState
{
    extension(UserData player)
    {
        public Chests Chests => player.Part<Chests>();
        public FreeChests FreeChests => player.Part<FreeChests>();
        public CardPools CardPools => player.Part<CardPools>();

        /// <summary>Gives cards that come from no chest.</summary>
        public void GiveElderCards(int id, int amount, TokenChangeSource source)
        {
            player.AddElderCard(id, amount, source, source == TokenChangeSource.Gacha ? player.Chests.LastOf(GachaSet.Normal) : null);
            player.CardPools.RemoveItemFromGachaPool(id, amount);
        }

        public void ResetCaravanGachaData() => player.ForgetChests(MapType.Event);
        public void ResetMinerGachaData() => player.ForgetChests(MapType.Miner);

        /// <summary>Begins the chests of an event anew, for its next run, and takes back the elders and cards that they gave.</summary>
        void ForgetChests(MapType map)
        {
            player.RemoveElders(map);
            player.Chests.BeginAnew(map);
            player.CardPools.BeginAnew(map);
        }
    }
}
