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
            Failed?.Invoke();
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
                Failed?.Invoke();
                return;
            }
            if (finishedCallBack != null)
                timeline.Finished = () => finishedCallBack();
            timeline.Play();
        }
    }
}
