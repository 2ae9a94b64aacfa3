using System.Diagnostics;

namespace Game;

public static partial class DownLoadHelper
{
    /// <summary>One download. Its worker writes, the main thread reads.</summary>
    public sealed class DownLoadNode
    {
        private const int BlockSize = 20_480;

        private readonly CancellationTokenSource cancelled = new();
        private readonly FileTransfer transfer;
        private volatile byte outcome = PROCESS;
        private volatile string text = "init";
        private volatile bool loading;
        private int timeoutTimes;
        private int blocks;
        private long sampledAt;
        private long sampledSize;
        private long sizeBefore;

        internal DownLoadNode(
            string url, uint crc, string toDir, string key, Action<DownLoadNode> downloadAction, Action<DownLoadNode>? downloadThreadAction)
        {
            (this.url, this.crc, this.toDir, this.key) = (url, crc, toDir, key);
            (this.downloadAction, this.downloadThreadAction) = (downloadAction, downloadThreadAction);
            filePath = Path.Combine(toDir, url[(url.LastIndexOf('/') + 1)..]);
            transfer = new FileTransfer(url, filePath)
            {
                BlockSize = BlockSize,
                // Whoever takes the finished file away wants it from one piece.
                StartsAnew = downloadThreadAction != null,
                GoesOn = CountBlock,
                Cancelled = cancelled.Token,
            };
        }

        /// <summary>The caller's own name for the download.</summary>
        public string key { get; }

        public string url { get; }

        public string toDir { get; }

        public string filePath { get; }

        /// <summary>0 compares lengths only.</summary>
        public uint crc { get; }

        /// <summary>One of the codes of <see cref="DownLoadHelper"/>. It changes between two frames, never within one.</summary>
        public byte resultCode { get; private set; } = PROCESS;

        /// <summary>What became of it, in words.</summary>
        public string message => text;

        /// <summary>It has failed because the disk is full.</summary>
        public bool LacksRoom { get; private set; }

        public bool StandsStill => transfer.StandsStill;

        /// <summary>Percent.</summary>
        public uint process { get; private set; }

        /// <summary>Bytes that came in the last second.</summary>
        public uint speed { get; private set; }

        public long totalSize => transfer.TotalSize;

        /// <summary>Bytes received in this run.</summary>
        public long downLoadSize => transfer.CurrentSize - sizeBefore;

        /// <summary>How long the run took, in units of 100 ns.</summary>
        public long costTime { get; private set; }

        internal Action<DownLoadNode> downloadAction { get; }

        /// <summary>The download may begin from this moment on the clock.</summary>
        internal double StartsAt { get; init; }

        private Action<DownLoadNode>? downloadThreadAction { get; }

        internal void Start()
        {
            var working = RealWork.Begin();
            new Thread(() =>
            {
                DownloadThread();
                working.Dispose();
            })
            { IsBackground = true, Name = nameof(DownLoadHelper) }.Start();
        }

        /// <summary>The worker stops at its next read or wait, and closes what it has open.</summary>
        internal void Abort() => cancelled.Cancel();

        /// <summary>Called once a frame: takes over what the worker has come to, or gives up when nothing has come for too many frames.</summary>
        internal void Watch()
        {
            timeoutTimes = loading ? 0 : timeoutTimes + 1;
            loading = false;
            if (timeoutTimes >= MostIdleFrames)
            {
                Abort();
                End(FAILE, $"time out size:{downLoadSize}/{totalSize}TC:{transfer.Reads}DC:{blocks}{url}");
            }
            resultCode = outcome;
        }

        private void DownloadThread()
        {
            var begun = Stopwatch.GetTimestamp();
            try
            {
                var (result, words) = Run();
                costTime = Stopwatch.GetElapsedTime(begun).Ticks;
                End(result, words);
            }
            catch (Exception fault)
            {
                costTime = Stopwatch.GetElapsedTime(begun).Ticks;
                LacksRoom = SafeFile.IsForWantOfRoom(fault);
                End(FAILE, "cache" + fault.Message);
            }
        }

        private (byte Result, string Words) Run()
        {
            Directory.CreateDirectory(toDir);
            transfer.Measure();
            sizeBefore = sampledSize = transfer.CurrentSize;
            sampledAt = Stopwatch.GetTimestamp();
            if (!MemoryState.Instance.JudgeMemoryState(totalSize - sizeBefore))
                return (NOTMEMORY, "memory out");
            if (transfer.CurrentSize < totalSize)
                transfer.Fetch();
            if (transfer.Interruption is { } reason)
                throw new IOException(reason);
            if (!CheckCrc(filePath, crc, transfer.CurrentSize, totalSize))
                return (FAILE, "crc check error");
            cancelled.Token.ThrowIfCancellationRequested();
            downloadThreadAction?.Invoke(this);
            return (SUCCESS, "download success");
        }

        private bool CountBlock()
        {
            loading = true;
            blocks++;
            var passed = Stopwatch.GetElapsedTime(sampledAt);
            if (passed.TotalSeconds > 1)
            {
                var size = transfer.CurrentSize;
                speed = (uint)Math.Max(0, size - sampledSize);
                process = (uint)(size * 100 / totalSize);
                (sampledAt, sampledSize) = (Stopwatch.GetTimestamp(), size);
            }
            return true;
        }

        /// <summary>The first end counts. The code comes last: who sees it finds all the rest.</summary>
        private void End(byte result, string words)
        {
            lock (cancelled)
            {
                if (outcome is SUCCESS or FAILE)
                    return;
                text = words;
                outcome = result;
            }
        }
    }
}
