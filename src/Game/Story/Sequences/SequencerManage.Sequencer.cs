namespace Game;

public partial class SequencerManage
{
    /// <summary>One request to play a sequence: loads its template, then plays a copy of it.</summary>
    public sealed class Sequencer(uint sequenceId)
    {
        private Action? finishedCallBack;

        /// <summary>Null until the template has loaded.</summary>
        internal TimelineSequence? Timeline { get; private set; }

        internal Action? Failed { get; init; }

        internal bool IsStopped { get; private set; }

        /// <summary>It has played to its end, or there was nothing to play. Nobody tells when it is stopped or goes with its scene.</summary>
        internal bool HasEnded { get; private set; }

        internal bool IsBrokenOff => !HasEnded && (IsStopped || Timeline is { IsDestroyed: true });

        internal void AddFinished(Action? callback)
        {
            finishedCallBack -= callback;
            finishedCallBack += callback;
        }

        internal void Play()
        {
            if (ResourceManager.GetResource(ResourceSequencer.ResTypeName, sequenceId) is { } entry)
            {
                ResourceManager.LoadResourceByRes(entry, OnLoaded);
                return;
            }
            Log.Write(LogLevel.WARN, "ResourceSequencer, not found resource:{0}", [sequenceId]);
            End(Failed);
        }

        internal void Stop()
        {
            IsStopped = true;
            if (Timeline.Alive() is not { } timeline)
                return;
            timeline.Stop();
            timeline.Owner.Destroy();
        }

        private void OnLoaded(QVResourceBase entry)
        {
            if (IsStopped)
                return;
            var copy = XUtil.Instantiate((entry.res as SceneObject).Alive());
            Timeline = copy?.GetComponent<TimelineSequence>();
            if (Timeline is not { } timeline)
            {
                copy?.Destroy();
                Log.Write(LogLevel.WARN, "The template of sequence {0} has no timeline", [sequenceId]);
                End(Failed);
                return;
            }
            if (finishedCallBack != null)
                timeline.Finished = () => End(finishedCallBack);
            timeline.Play();
        }

        private void End(Action? tell)
        {
            HasEnded = true;
            tell?.Invoke();
        }
    }
}
