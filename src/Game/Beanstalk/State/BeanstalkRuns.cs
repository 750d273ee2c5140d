using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>When the beanstalk grows and withers, as its schedule keeps it.</summary>
static class BeanstalkRuns
{
    extension(UserData player)
    {
        /// <summary>Begins a run. Only the schedule carries over from the last one.</summary>
        public void ActivateBeanstalkEvent(DateTime activationTime)
        {
            var schedule = player.BeanstalkScheduleData;
            schedule.IsUnlocked = schedule.IsActivated = true;
            schedule.ActivationTime = schedule.LastActiveTime = activationTime;
            player.SaveBeanstalkScheduleData();
            player.BeanstalkCorrelateMapId = player.HighestUnlockedWorld;
            player.BeanstalkActivationCount++;
            var records = player.Beanstalk;
            records.Main.Value = new();
            records.Speed.Value = new();
            records.Shop.Value = [];
            records.FillShop();
        }

        public void EndBeanstalkEvent(DateTime activationTime, bool hasLastChance)
        {
            var schedule = player.BeanstalkScheduleData;
            schedule.IsActivated = false;
            schedule.IsEnded = true;
            schedule.LastRunTime = schedule.ActivationTime;
            schedule.ActivationTime = activationTime;
            schedule.HasLastChance = hasLastChance;
            player.SaveBeanstalkScheduleData();
        }

        /// <summary>Takes back the end of the last run.</summary>
        public void ContinueBeanstalkEvent()
        {
            var schedule = player.BeanstalkScheduleData;
            schedule.IsActivated = true;
            schedule.ActivationTime = schedule.LastRunTime;
            schedule.HasLastChance = false;
            player.SaveBeanstalkScheduleData();
        }

        /// <summary>For developers: the run, or the rest after it, has begun so much earlier.</summary>
        public void SkipBeanstalkEventTime(TimeSpan timeSpan)
        {
            if (!player.BeanstalkScheduleData.IsUnlocked) return;
            player.BeanstalkScheduleData.ActivationTime -= timeSpan;
            player.SaveBeanstalkScheduleData();
        }

        public void ClearBeanstalkLastChance()
        {
            player.BeanstalkScheduleData.HasLastChance = false;
            player.SaveBeanstalkScheduleData();
        }

        public void SetShownBeanstalk()
        {
            player.BeanstalkScheduleData.IsShown = true;
            player.SaveBeanstalkScheduleData();
        }
    }
}
