namespace Game;

// Straight walks. The grid lines that a segment crosses are checked along x and along z, and the nearer of the two
// ends counts: a clear way usually ends a cell short of its target, which keeps walkers off the edge of what was checked.
public sealed partial class QVFourPath
{
    /// <summary>How far a straight move toward the target gets.</summary>
    public Vector3 GetLineReachablePoint(Vector3 from, Vector3 to) => checkSegmentPath(from, to, false);

    public bool IsTargetReachable(Vector3 from, Vector3 to) => checkSegmentPath(from, to, true) != Vector3.Zero;

    private Vector3 checkSegmentPath(Vector3 from, Vector3 to, bool checkOnly)
    {
        var (cx, cz) = ((int)from.x, (int)from.z);
        var (tcx, tcz) = ((int)to.x, (int)to.z);
        if (!IsCellWalkable(cx, cz))
            return checkOnly ? Vector3.Zero : from;
        if (cx == tcx && cz == tcz)
            return to;

        var alongX = (X: cx, Z: cz);
        if (cx == tcx)
        {
            alongX = (tcx, tcz);
        }
        else if (Math.Abs(cx - tcx) > 1)
        {
            var slope = (to.z - from.z) / (to.x - from.x);
            var step = Math.Sign(tcx - cx);
            var end = step > 0 ? tcx : tcx + 1;
            for (var line = step > 0 ? cx + 1 : cx; line != end; line += step)
            {
                var row = (int)(from.z + slope * (line - from.x));
                if (IsCellWalkable(line - 1, row) && IsCellWalkable(line, row))
                    alongX = (line, row);
                else if (checkOnly)
                    return Vector3.Zero;
                else
                    break;
            }
        }

        var alongZ = (X: cx, Z: cz);
        if (cz == tcz)
        {
            alongZ = (tcx, tcz);
        }
        else if (cz + 1 != tcz)
        {
            var slope = (to.x - from.x) / (to.z - from.z);
            var step = Math.Sign(tcz - cz);
            // Toward smaller z the last crossing counts, too.
            for (var line = step > 0 ? cz + 1 : cz; line != tcz; line += step)
            {
                var column = (int)(from.x + slope * (line - from.z));
                if (IsCellWalkable(column, line - 1) && IsCellWalkable(column, line))
                    alongZ = (column, line);
                else if (checkOnly)
                    return Vector3.Zero;
                else
                    break;
            }
        }

        var (x, z) = Distance(alongX) > Distance(alongZ) ? alongZ : alongX;
        if (x == tcx && z == tcz)
            return to;
        return x == cx && z == cz ? from : Centre(x, z);

        int Distance((int X, int Z) cell) => Math.Abs(cell.X - cx) + Math.Abs(cell.Z - cz);
    }
}
