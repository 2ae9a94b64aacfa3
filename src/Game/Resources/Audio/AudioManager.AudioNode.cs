namespace Game;

public partial class AudioManager
{
    /// <summary>The playback of one audio id.</summary>
    public sealed class AudioNode
    {
        public enum AudioState
        {
            /// <summary>Loaded ahead of time.</summary>
            Wait = 0,
            Play = 1,
            Pause = 2,
            Stop = 3,

            /// <summary>To be removed.</summary>
            Clear = 4,
        }

        internal AudioNode(uint id, bool isLoop, bool isMusic, AudioSource source) =>
            (m_audioID, m_isLoop, m_isBgMusic, m_audioSource) = (id, isLoop, isMusic, source);

        public uint m_audioID { get; }
        public bool m_isLoop { get; }
        public bool m_isBgMusic { get; }
        public bool m_isLoadCompleted { get; internal set; }

        /// <summary>Paused because the application is in the background.</summary>
        public bool m_isSleep { get; internal set; }

        /// <summary>When a playing sound ends, or from when on a cleared node may go, as <see cref="Clock.Elapsed"/> counts.</summary>
        public double m_stopTime { get; internal set; } = Clock.Elapsed;

        public AudioState m_audioState { get; internal set; }
        public AudioSource? m_audioSource { get; internal set; }
        public QVG3dAudio? m_xAudio { get; internal set; }
    }
}
