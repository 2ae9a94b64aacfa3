// Shared by every shader: what the camera and the light give, and the names of a vertex's parts.
uniform vec4 View[18];
#define EYE View[4].xyz
#define TIME View[4].w
#define EYE_FORWARD View[5].xyz
#define SUN_DIRECTION View[6].xyz
#define SUN_SHADOW View[6].w
#define SUN_COLOR View[7].rgb
#define SKY_COLOR View[8].rgb
#define GROUND_COLOR View[9].rgb
#define FOG_COLOR View[10].rgb
#define FOCUS vec3(View[7].w, View[8].w, View[9].w)
#define FOCUS_RADIUS View[10].w
#define FOG_START View[11].x
#define FOG_RATE View[11].y
#define PICTURE_SIZE View[11].zw

vec4 toPicture(vec3 world) { return mat4(View[0], View[1], View[2], View[3]) * vec4(world, 1.0); }

#ifdef VERTEX
in vec3 Position;
in vec4 Color;
in vec2 Uv;
in vec3 Normal;
in vec2 Uv2;
#ifdef SKINNED
in uvec4 BoneIndices;
in vec4 BoneWeights;
uniform vec4 Bones[192];
#endif
uniform mat4 Model;

void place(out vec3 world, out vec3 normal)
{
#ifdef SKINNED
    vec4 row0 = vec4(0.0), row1 = vec4(0.0), row2 = vec4(0.0);
    for (int i = 0; i < 4; i++)
    {
        int at = int(BoneIndices[i]) * 3;
        row0 += Bones[at] * BoneWeights[i];
        row1 += Bones[at + 1] * BoneWeights[i];
        row2 += Bones[at + 2] * BoneWeights[i];
    }
    vec4 point = vec4(Position, 1.0);
    world = vec3(dot(row0, point), dot(row1, point), dot(row2, point));
    normal = normalize(vec3(dot(row0.xyz, Normal), dot(row1.xyz, Normal), dot(row2.xyz, Normal)));
#else
    world = (Model * vec4(Position, 1.0)).xyz;
    normal = normalize(mat3(Model) * Normal);
#endif
}
#else
out vec4 Result;

vec3 addFog(vec3 color, vec3 world)
{
    return mix(color, FOG_COLOR, clamp((distance(world, EYE) - FOG_START) * FOG_RATE, 0.0, 1.0));
}
#endif
