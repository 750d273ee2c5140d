using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Miner;

/// <summary>What the player's state tells of the mine.</summary>
static class MinerState
{
    extension(UserData player)
    {
        public MinerPart Mine => player.Part<MinerPart>();

        /// <summary>Call <see cref="SaveMinerMainData"/> after a change.</summary>
        public MinerData MinerData => player.Mine.Main.Value;

        public void SaveMinerMainData() => player.Mine.Main.Save();

        public float MinerCurrency
        {
            get => player.MinerData.CurrencyAmount;
            set
            {
                player.MinerData.CurrencyAmount = value;
                player.SaveMinerMainData();
                player.Mine.OnMinerCurrencyChanged.OnNext(default);
            }
        }

        /// <summary>Adds to the mine's money, or takes from it. What is added counts for good.</summary>
        public void ChangeMinerCurrency(float amount)
        {
            player.MinerCurrency += amount;
            player.AddMinerCurrencyCumulativeAmount(amount);
        }

        /// <summary>Counts what was added. Nothing is taken off again.</summary>
        public void AddMinerCurrencyCumulativeAmount(float amount)
        {
            if (amount <= 0) return;
            player.MinerData.CurrencyCumulativeAmount += amount;
            player.SaveMinerMainData();
            player.Mine.OnMinerCumulativeCurrencyChanged.OnNext(default);
        }

        public float MinerPoint
        {
            get => player.Values.Get(EVENT_MINER_POINT, 0f);
            set => player.Values.Set(EVENT_MINER_POINT, value, player.Mine.OnMinerPointChanged);
        }

        /// <summary>When its box of supplies may come again, in ticks of <see cref="UserData.HomeTime"/>.</summary>
        public long NextMinerEmergencySupplyTriggerTime
        {
            get => player.Values.Get(MINER_EMERGENCY_SUPPLY_TRIGGER_TIME, 0L);
            set => player.Values.Set(MINER_EMERGENCY_SUPPLY_TRIGGER_TIME, value, player.Mine.OnUpdateMinerEmergencySupplyTriggerTime);
        }

        public int MinerEmergencySupplyUsedCount
        {
            get => player.Values.Get(MINER_EMERGENCY_SUPPLY_USED_COUNT, 0);
            set => player.Values.Set(MINER_EMERGENCY_SUPPLY_USED_COUNT, value, player.Mine.OnMinerEmergencySupplyUsed);
        }
    }
}
